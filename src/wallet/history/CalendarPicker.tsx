import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogSurface } from '../../theme/dialogs/DialogSurface';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { EdgePressable } from '../../theme/EdgePressable';
import { Icon, IconChevronLeft, IconChevronRight, type NamedIcon } from '../../theme/icons';
import { IvoryTile } from '../../theme/IvoryTile';
import { sfx } from '../../theme/sound/sfx';
import { Text } from '../../theme/Text';
import { colors, dark, ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { firstOfMonth, monthBeside, monthCells, monthTitle, type CalendarCell } from './calendarMonth';
import { historyDayOf, type HistoryDay } from './walletHistory';

const WEEKDAYS = ['D', 'S', 'T', 'Q', 'Q', 'S', 'S'];

const MonthButton = ({ icon, label, onPress }: { icon: NamedIcon; label: string; onPress: () => void }) => (
  <EdgePressable accessibilityLabel={label} style={styles.monthButton} clicks onPress={onPress}>
    <Icon icon={icon} size={20} color={colors.textPrimary} strokeWidth={2.2} />
  </EdgePressable>
);

interface DayCellProps {
  cell: CalendarCell;
  isChosen: boolean;
  isToday: boolean;
  onPress: () => void;
}

function DayCell({ cell: { date, isInside }, isChosen, isToday, onPress }: DayCellProps) {
  if (!isInside)
    return (
      <View aria-hidden style={styles.cell}>
        <Text style={styles.outside}>{date}</Text>
      </View>
    );
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityState={{ selected: isChosen }}
      // What browsers know of a button.
      aria-pressed={isChosen}
      style={styles.cell}
      onPress={() => {
        sfx.buttonClick();
        onPress();
      }}
    >
      {isChosen ? (
        <IvoryTile style={styles.day}>
          <Text style={[styles.date, styles.chosenDate]}>{date}</Text>
        </IvoryTile>
      ) : (
        <View style={[styles.day, isToday && styles.today]}>
          <Text style={styles.date}>{date}</Text>
        </View>
      )}
    </Pressable>
  );
}

interface CalendarPickerProps {
  visible: boolean;
  day: HistoryDay | null;
  onClose: () => void;
  onSelect: (day: HistoryDay | null) => void;
}

function OpenedCalendar({ day, onClose, onSelect }: Omit<CalendarPickerProps, 'visible'>) {
  const [month, setMonth] = useState(() => firstOfMonth(day));
  const today = historyDayOf(new Date());
  const choose = (chosen: HistoryDay | null) => {
    onSelect(chosen);
    onClose();
  };
  return (
    <>
      <DialogSurface style={styles.card}>
        <View style={styles.head}>
          <MonthButton
            icon={IconChevronLeft}
            label="Mês anterior"
            onPress={() => setMonth(monthBeside(month, -1))}
          />
          <DialogTitle style={styles.title}>{monthTitle(month)}</DialogTitle>
          <MonthButton
            icon={IconChevronRight}
            label="Próximo mês"
            onPress={() => setMonth(monthBeside(month, 1))}
          />
        </View>
        <View style={styles.grid}>
          {WEEKDAYS.map((weekday, index) => (
            <Text key={index} aria-hidden style={styles.weekday}>
              {weekday}
            </Text>
          ))}
          {monthCells(month).map((cell) => (
            <DayCell
              key={cell.day}
              cell={cell}
              isChosen={cell.day === day}
              isToday={cell.day === today}
              onPress={() => choose(cell.day)}
            />
          ))}
        </View>
        <View style={styles.actions}>
          <Button variant="quiet" title="Limpar" style={styles.action} onPress={() => choose(null)} />
          <Button variant="quiet" title="Hoje" style={styles.action} onPress={() => choose(today)} />
        </View>
      </DialogSurface>
      <DialogBackdrop onPress={onClose} />
    </>
  );
}

/** Chooses the day that the history shows. */
export const CalendarPicker = ({ visible, ...picker }: CalendarPickerProps) => (
  <BlurModal visible={visible} onRequestClose={picker.onClose}>
    <OpenedCalendar {...picker} />
  </BlurModal>
);

const SEVENTH = `${100 / 7}%` as const;

const styles = StyleSheet.create({
  card: { padding: 20 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 10 },
  title: { color: colors.textPrimary, ...typeset.money, fontWeight: '800' },
  monthButton: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.borderHi,
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  weekday: {
    width: SEVENTH,
    color: '#9DB3A5',
    ...typeset.small,
    lineHeight: 24,
    fontWeight: '600',
    textAlign: 'center',
  },
  cell: { width: SEVENTH, height: 43, alignItems: 'center', justifyContent: 'center' },
  day: { width: 38, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: 9 },
  today: { borderWidth: 1.5, borderColor: dark.greenBright },
  date: { color: colors.textPrimary, ...typeset.text, fontWeight: '600', fontVariant: ['tabular-nums'] },
  chosenDate: { color: ivory.ink, fontWeight: '800' },
  outside: { color: 'rgba(255,255,255,0.5)', ...typeset.text },
  actions: { flexDirection: 'row', gap: 8, marginTop: 14 },
  action: { flex: 1, height: 44, paddingVertical: 0, paddingHorizontal: 12 },
});
