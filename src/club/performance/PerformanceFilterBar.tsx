import { createContext, use, useCallback, useRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ChoicePills, type ChoicePillsProps } from '../../theme/fields/ChoicePills';
import { usePillsWrap } from '../../theme/fields/usePillsWrap';
import { VIP_BLUE, VIP_NAVY } from '../../theme/player/PlayerMarks';
import { PERFORMANCE_MODE_LABEL, PERFORMANCE_MODES, type PerformanceFilters } from './performanceReport';
import { formatStake } from './performanceTexts';

const PAINT = { ground: VIP_NAVY, ink: VIP_BLUE };

const DAYS = (['7', '30', '90'] as const).map((value) => ({ value, label: `${value} dias` }));
const MODES = [
  { value: 'all', label: 'Todos os modos' },
  ...PERFORMANCE_MODES.map((value) => ({ value, label: PERFORMANCE_MODE_LABEL[value] })),
] as const;
const DRAWS = [
  { value: 'all', label: 'Todas' },
  { value: 'without', label: 'Sem compra' },
  { value: 'with', label: 'Com compra' },
] as const;

/** Brings a place of the row to its middle. */
const ShowPlace = createContext<(middle: number) => void>(() => undefined);

function FilterRow({ children }: { children: ReactNode }) {
  const view = useRef<ScrollView>(null);
  const width = useRef(0);
  const show = useCallback(
    (middle: number) => view.current?.scrollTo({ x: Math.max(0, middle - width.current / 2) }),
    [],
  );
  if (usePillsWrap()) return <View style={styles.wrapping}>{children}</View>;
  return (
    <ScrollView
      ref={view}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.groups}
      onLayout={({ nativeEvent: { layout } }) => {
        width.current = layout.width;
      }}
    >
      <ShowPlace value={show}>{children}</ShowPlace>
    </ScrollView>
  );
}

type FilterGroupProps<Value extends string> = Pick<
  ChoicePillsProps<Value>,
  'accessibilityLabel' | 'options' | 'value' | 'onChoose'
> & { isFirst?: boolean };

function FilterGroup<Value extends string>({ isFirst, onChoose, ...pills }: FilterGroupProps<Value>) {
  const show = use(ShowPlace);
  const wraps = usePillsWrap();
  const hasLine = !isFirst && !wraps;
  const left = useRef(0);
  const middles = useRef(new Map<Value, number>());
  return (
    <View
      style={wraps ? styles.group : hasLine && styles.nextGroup}
      onLayout={({ nativeEvent: { layout } }) => {
        left.current = layout.x;
      }}
    >
      {hasLine && <View style={styles.line} />}
      <ChoicePills
        {...pills}
        paint={PAINT}
        style={wraps && styles.pillRows}
        onPlace={(pill, { x, width }) => middles.current.set(pill, x + width / 2)}
        onChoose={(pill) => {
          show(left.current + (middles.current.get(pill) ?? 0));
          onChoose(pill);
        }}
      />
    </View>
  );
}

interface PerformanceFilterBarProps {
  filters: PerformanceFilters;
  /** Cents. */
  stakes: readonly number[];
  onChoose: (change: Partial<PerformanceFilters>) => void;
}

/** Which matches the figures are about. */
export function PerformanceFilterBar({ filters, stakes, onChoose }: PerformanceFilterBarProps) {
  const { days, draw, mode, stakeCents } = filters;
  // Only two players ever draw.
  const hasDraws = mode === 'all' || mode === 'INDIVIDUAL_1V1';
  return (
    <View style={styles.rows}>
      <FilterRow>
        <FilterGroup
          isFirst
          accessibilityLabel="Período"
          options={DAYS}
          value={days}
          onChoose={(chosen) => onChoose({ days: chosen })}
        />
        <FilterGroup
          accessibilityLabel="Modo"
          options={MODES}
          value={mode}
          onChoose={(chosen) => onChoose({ mode: chosen })}
        />
      </FilterRow>
      {(hasDraws || stakes.length > 0) && (
        <FilterRow>
          {hasDraws && (
            <FilterGroup
              isFirst
              accessibilityLabel="Compra de peças"
              options={DRAWS}
              value={draw}
              onChoose={(chosen) => onChoose({ draw: chosen })}
            />
          )}
          {stakes.length > 0 && (
            <FilterGroup
              isFirst={!hasDraws}
              accessibilityLabel="Inscrição"
              options={[
                { value: '', label: 'Todas as inscrições' },
                ...stakes.map((cents) => ({ value: String(cents), label: formatStake(cents) })),
              ]}
              value={stakeCents}
              onChoose={(chosen) => onChoose({ stakeCents: chosen })}
            />
          )}
        </FilterRow>
      )}
    </View>
  );
}

const SIDE = 16;

const styles = StyleSheet.create({
  rows: { gap: 8 },
  // From one side of the screen to the other.
  row: { flexGrow: 0, marginHorizontal: -SIDE },
  wrapping: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 8, columnGap: 24 },
  group: { maxWidth: '100%' },
  pillRows: { flexWrap: 'wrap' },
  groups: { paddingHorizontal: SIDE },
  nextGroup: { marginLeft: 14, paddingLeft: 15 },
  line: {
    position: 'absolute',
    left: 0,
    top: 5,
    bottom: 5,
    width: 1,
    backgroundColor: 'rgba(255,255,255,0.2)',
  },
});
