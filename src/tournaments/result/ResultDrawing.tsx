import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { Glow } from '../../theme/Glow';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import type { TournamentResultView } from './resultView';

const DRAWINGS: Record<TournamentResultView['drawing'], { source: ImageSourcePropType; label?: string }> = {
  trophy: { source: require('../../../assets/images/trofeu.png'), label: 'Campeão' },
  silver: { source: require('../../../assets/tournaments/trofeu-prata.png'), label: 'Premiado' },
  skull: { source: require('../../../assets/tournaments/caveira.png') },
};

const GLOW = 420;
/** Below this height of the window all of the result only fits around a smaller one. */
const ROOMY_WINDOW_H = 640;

export function ResultDrawing({ drawing, isChampion }: Pick<TournamentResultView, 'drawing' | 'isChampion'>) {
  const isSmall = useIsLowWindow(ROOMY_WINDOW_H);
  const { label, source } = DRAWINGS[drawing];
  const size = isSmall ? 96 : 132;
  const side = isSmall ? 60 : isChampion ? 88 : 76;
  const glow = (size - GLOW) / 2;
  return (
    <View style={styles.place}>
      <Glow
        color={isChampion ? '#FFD569' : '#F87171'}
        strength={isChampion ? 0.26 : 0.13}
        size={GLOW}
        style={[styles.glow, { left: glow, top: glow }]}
      />
      <View
        style={[
          styles.disc,
          isChampion && styles.champion,
          { width: size, height: size, borderRadius: size / 2 },
        ]}
      >
        <Image
          source={source}
          accessibilityRole={label ? 'image' : undefined}
          accessibilityLabel={label}
          aria-hidden={!label}
          style={[styles.drawing, { width: side, height: side }]}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { marginBottom: 20 },
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: 'rgba(248,113,113,0.4)',
    backgroundColor: 'rgba(44,16,12,0.62)',
  },
  champion: { borderColor: 'rgba(250,204,21,0.55)', backgroundColor: 'rgba(40,30,6,0.62)' },
  glow: { position: 'absolute', pointerEvents: 'none' },
  drawing: { resizeMode: 'contain' },
});
