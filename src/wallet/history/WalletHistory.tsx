import CalendarDays from 'lucide-react-native/icons/calendar-days';
import FileText from 'lucide-react-native/icons/file-text';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ServerData } from '../../services/useServerData';
import { useCloseOnLeave } from '../../theme/dialogs/useCloseOnLeave';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconChevronLeft, IconChevronRight, type NamedIcon, Icon } from '../../theme/icons';
import { LoadState } from '../../theme/LoadState';
import { StateCard } from '../../theme/StateCard';
import { Text } from '../../theme/Text';
import { colors, dark, ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';
import { useRunningDeposit } from '../deposit/runningDeposit';
import { historyPageOf, isOpenDeposit, type HistoryDay, type WalletTransaction } from './walletHistory';
import { CalendarPicker } from './CalendarPicker';
import { WalletHistoryRow } from './WalletHistoryRow';

interface PageButtonProps {
  icon: NamedIcon;
  label: string;
  disabled?: boolean;
  onPress: () => void;
}

const PageButton = ({ icon, label, disabled, onPress }: PageButtonProps) => (
  <EdgePressable
    accessibilityLabel={label}
    disabled={disabled}
    hitSlop={4}
    style={styles.pageButton}
    clicks
    onPress={onPress}
  >
    <Icon icon={icon} size={20} color={colors.textPrimary} strokeWidth={2.2} />
  </EdgePressable>
);

/** One day, or all. */
interface Choice {
  day: HistoryDay | null;
}

interface HistoryListProps {
  transactions: readonly WalletTransaction[];
  choice: Choice;
  onChooseDay: () => void;
  onOpenDeposit: () => void;
}

/** A new list begins with its first page, and so does each choice. */
function HistoryList({ transactions, choice, onChooseDay, onOpenDeposit }: HistoryListProps) {
  const [wanted, setWanted] = useState(0);
  const [shown, setShown] = useState({ transactions, choice });
  if (shown.transactions !== transactions || shown.choice !== choice) {
    setShown({ transactions, choice });
    setWanted(0);
  }
  const { rows, page, pages } = historyPageOf(transactions, choice.day, wanted);
  // Of a charge from another device the service may not tell the code.
  const chargeId = useRunningDeposit((charge) => charge?.id);
  return (
    <View style={styles.card}>
      {rows.length === 0 ? (
        <StateCard style={styles.none} text="Nenhuma transação encontrada." />
      ) : (
        rows.map((transaction, index) => (
          <View key={transaction.id} style={index > 0 && styles.line}>
            <WalletHistoryRow
              transaction={transaction}
              onShowCode={
                isOpenDeposit(transaction) && transaction.id === chargeId ? onOpenDeposit : undefined
              }
            />
          </View>
        ))
      )}
      {(pages > 1 || choice.day) && (
        <View style={[styles.pages, styles.line]}>
          <PageButton
            icon={IconChevronLeft}
            label="Página anterior"
            disabled={page === 0}
            onPress={() => setWanted(page - 1)}
          />
          <Text style={styles.pageText}>{`${page + 1} / ${pages}`}</Text>
          <PageButton
            icon={IconChevronRight}
            label="Próxima página"
            disabled={page === pages - 1}
            onPress={() => setWanted(page + 1)}
          />
          <View style={styles.calendar}>
            <PageButton icon={CalendarDays} label="Escolher um dia" onPress={onChooseDay} />
          </View>
        </View>
      )}
    </View>
  );
}

interface WalletHistoryProps extends Pick<HistoryListProps, 'onOpenDeposit'> {
  history: ServerData<WalletTransaction[]>;
}

/** What has moved, six to a page, or on one day. */
export function WalletHistory({ history, onOpenDeposit }: WalletHistoryProps) {
  const isNarrow = useIsNarrowWindow();
  const [choice, setChoice] = useState<Choice>({ day: null });
  const [isChoosingDay, setIsChoosingDay] = useState(false);
  useCloseOnLeave(() => setIsChoosingDay(false));
  return (
    <View>
      <View style={styles.head}>
        <Icon icon={FileText} size={19} color={dark.textSecond} strokeWidth={2.2} />
        <Text accessibilityRole="header" style={[styles.title, isNarrow && styles.narrowTitle]}>
          Histórico de transações
        </Text>
        <EdgePressable hitSlop={6} style={styles.all} clicks onPress={() => setChoice({ day: null })}>
          <Text style={styles.allText}>Ver todos</Text>
          <IconChevronRight size={16} color={ivory.link} strokeWidth={2.4} />
        </EdgePressable>
      </View>
      <LoadState of={history} failureText="Não foi possível carregar seu histórico.">
        {(transactions) => (
          <HistoryList
            transactions={transactions}
            choice={choice}
            onChooseDay={() => setIsChoosingDay(true)}
            onOpenDeposit={onOpenDeposit}
          />
        )}
      </LoadState>
      <CalendarPicker
        visible={isChoosingDay}
        day={choice.day}
        onClose={() => setIsChoosingDay(false)}
        onSelect={(day) => setChoice({ day })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  head: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1, color: colors.textPrimary, ...typeset.money, fontWeight: '800' },
  narrowTitle: { ...typeset.label, letterSpacing: -0.2 },
  all: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  allText: { color: ivory.link, ...typeset.row, fontWeight: '600' },
  card: {
    overflow: 'hidden',
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  none: { borderWidth: 0 },
  line: { borderTopWidth: 1, borderTopColor: dark.divider },
  pages: { height: 56, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 18 },
  pageText: { color: dark.textQuiet, ...typeset.row, fontWeight: '600', fontVariant: ['tabular-nums'] },
  pageButton: {
    width: 44,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.borderHi,
  },
  calendar: { position: 'absolute', right: 12 },
});
