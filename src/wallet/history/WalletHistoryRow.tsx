import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { CachedImage } from '../../theme/images/CachedImage';
import { Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';
import {
  isCredit,
  prizeDestinationLabel,
  relativeWhen,
  txKind,
  txStatusPill,
  walletTransactionTitle,
  type TxDrawing,
  type WalletTransaction,
} from './walletHistory';
import { withdrawalRefusalNotice } from '../withdrawal/withdrawal';

const DRAWINGS: Readonly<Record<TxDrawing, number>> = {
  deposito: require('../../../assets/wallet/tx-deposito.png'),
  saque: require('../../../assets/wallet/tx-saque.png'),
  entrada: require('../../../assets/wallet/tx-entrada.png'),
  premio: require('../../../assets/wallet/tx-premio.png'),
  bonus: require('../../../assets/wallet/tx-bonus.png'),
};

/** 14 % of a colour that is written as six digits. */
const tinted = (color: string) => (color.startsWith('#') ? `${color}24` : 'rgba(255,255,255,0.09)');

function TxStatusBadge({ label, color }: { label: string; color: string }) {
  return (
    <View style={[styles.badge, { backgroundColor: tinted(color) }]}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Text style={[styles.badgeText, { color }]}>{label}</Text>
    </View>
  );
}

interface WalletHistoryRowProps {
  transaction: WalletTransaction;
  /** Leads to the code of a Pix that can still be paid. */
  onShowCode?: () => void;
}

export const WalletHistoryRow = memo(({ transaction, onShowCode }: WalletHistoryRowProps) => {
  const { type, amount, createdAt, prizeDestination } = transaction;
  const { tint, drawing } = txKind(type);
  const pill = txStatusPill(transaction);
  const isIn = isCredit(transaction);
  const destination = type === 'WIN' && prizeDestinationLabel(prizeDestination);
  const notice = withdrawalRefusalNotice(transaction);
  const when = (
    <Text style={styles.line}>
      {relativeWhen(createdAt)}
      {onShowCode && <Text style={styles.link}>{' · Ver\u00a0código'}</Text>}
    </Text>
  );
  const row = (
    <View accessible={!onShowCode} style={styles.row}>
      <View style={[styles.circle, { backgroundColor: tinted(tint) }]}>
        <CachedImage source={DRAWINGS[drawing]} accessible={false} style={styles.drawing} />
      </View>
      <View style={styles.content}>
        <View style={styles.columns}>
          <View style={styles.texts}>
            <Text numberOfLines={2} style={styles.title}>
              {walletTransactionTitle(transaction)}
            </Text>
            {destination && <Text style={styles.line}>{destination}</Text>}
            {!notice && when}
          </View>
          <View style={styles.end}>
            <TxStatusBadge {...pill} />
            <Text style={[styles.amount, { color: isIn ? '#4ADE80' : colors.error }]}>
              {isIn ? '+ ' : '- '}
              <Text style={pill.isVoid && styles.void}>{formatBrl(Math.abs(amount))}</Text>
            </Text>
          </View>
        </View>
        {notice && (
          <>
            <Text style={styles.notice}>{notice}</Text>
            {when}
          </>
        )}
      </View>
    </View>
  );
  return onShowCode ? (
    <EdgePressable clicks onPress={onShowCode}>
      {row}
    </EdgePressable>
  ) : (
    row
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10, paddingVertical: 11, paddingHorizontal: 12 },
  circle: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20 },
  drawing: { width: 22, height: 22 },
  content: { flex: 1, minWidth: 0 },
  columns: { flexDirection: 'row', gap: 8 },
  texts: { flex: 1, minWidth: 96 },
  title: { color: colors.textPrimary, ...typeset.row, fontWeight: '700' },
  line: { color: dark.textSecond, ...typeset.small, fontVariant: ['tabular-nums'] },
  link: { color: ivory.link, fontWeight: '600' },
  end: { flexShrink: 1, alignItems: 'flex-end', gap: 2 },
  badge: {
    minHeight: 18,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    paddingLeft: 5,
    paddingRight: 6,
    borderRadius: 9,
  },
  dot: { width: 5, height: 5, borderRadius: 3 },
  badgeText: { flexShrink: 1, ...typeset.tiny, fontWeight: '600' },
  amount: { ...typeset.label, fontWeight: '800', fontVariant: ['tabular-nums'] },
  void: { textDecorationLine: 'line-through' },
  notice: {
    marginTop: 6,
    marginBottom: 5,
    paddingVertical: 8,
    paddingHorizontal: 10,
    borderRadius: 8,
    backgroundColor: '#251312',
    color: '#FBD5D1',
    ...typeset.small,
  },
});
