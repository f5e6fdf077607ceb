import { StyleSheet, View } from 'react-native';
import { IconLock, IconTick } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { LoyaltyStatus, LoyaltyTier } from '../loyaltyStatus';
import { StepTile } from './StepTile';

/** As the server says it, with all its decimals. */
const rateText = ({ rakePercent }: LoyaltyTier): string =>
  Number.isFinite(rakePercent) ? `${String(rakePercent).replace('.', ',')}%` : '—';

/** All steps of the club. */
export const LoyaltyTierList = ({ status: { paidMatches, tier: own, tiers } }: { status: LoyaltyStatus }) => (
  <View style={styles.list}>
    {tiers.map((tier, index) => {
      const isCurrent = tier.current || tier.id === own.id;
      const isReached = tier.unlocked || paidMatches >= tier.minPaidMatches;
      const isAhead = !isCurrent && !isReached;
      return (
        <View
          key={tier.id}
          accessible
          accessibilityState={{ selected: isCurrent }}
          aria-current={isCurrent || undefined}
          style={[styles.row, index > 0 && styles.line, isCurrent && styles.current]}
        >
          <View>
            <StepTile step={index + 1} width={24} isReached={isReached} />
            <View style={[styles.badge, isReached ? styles.reached : styles.locked]}>
              {isReached ? (
                <IconTick size={12} color={dark.greenInk} strokeWidth={3.6} />
              ) : (
                <IconLock size={10} color={dark.textQuiet} strokeWidth={2.6} />
              )}
            </View>
          </View>
          <View style={styles.texts}>
            <Text style={[styles.name, isAhead && styles.quiet]}>{tier.name}</Text>
            <Text style={styles.from}>{`A partir de ${tier.minPaidMatches} partidas`}</Text>
          </View>
          <Text style={[styles.rate, isAhead && styles.quiet, isCurrent && styles.currentRate]}>
            {rateText(tier)}
          </Text>
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  list: {
    overflow: 'hidden',
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 19,
    paddingVertical: 9,
    paddingLeft: 14,
    paddingRight: 16,
  },
  line: { borderTopWidth: 1, borderTopColor: dark.divider },
  current: { backgroundColor: 'rgba(49,209,123,0.16)' },
  badge: {
    position: 'absolute',
    right: -12,
    bottom: -7,
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    borderWidth: 2,
    borderColor: dark.card,
  },
  reached: { backgroundColor: '#31D17B' },
  locked: { backgroundColor: '#26332E' },
  texts: { flex: 1, minWidth: 0 },
  name: { color: dark.text, ...typeset.label, fontWeight: '700' },
  from: { color: dark.textSecond, ...typeset.small },
  rate: { color: dark.text, ...typeset.title, fontVariant: ['tabular-nums'] },
  quiet: { color: dark.textSecond },
  currentRate: { color: '#5FE3A1' },
});
