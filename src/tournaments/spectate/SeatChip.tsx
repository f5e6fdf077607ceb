import { StyleSheet, View, type ViewStyle } from 'react-native';
import { deviceTimeOf } from '../../store/serverTime';
import { IconTrophy } from '../../theme/icons';
import { AvatarAppearance } from '../../theme/player/AvatarAppearance';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useSecondsUntil } from '../../theme/useSecondsUntil';
import { counted } from '../../utils/counted';
import type { SeatPosition, SpectateSeat } from './tournamentSpectateView';

/** From then on the clock is red. */
const URGENT_SECONDS = 5;

function TurnClock({ deadlineAt }: { deadlineAt: number }) {
  const seconds = useSecondsUntil(deviceTimeOf(deadlineAt));
  return (
    <Text style={[styles.state, styles.playing, seconds <= URGENT_SECONDS && styles.urgent]}>
      {`Jogando\u00a0· ${seconds}s`}
    </Text>
  );
}

function SeatState({ connected, out, isOnTurn, deadlineAt }: Omit<SeatChipProps, 'place' | 'hasWon'>) {
  if (isOnTurn && deadlineAt) return <TurnClock deadlineAt={deadlineAt} />;
  if (isOnTurn) return <Text style={[styles.state, styles.playing]}>Jogando</Text>;
  if (out || !connected) return <Text style={styles.state}>{out ? 'Saiu' : 'Offline'}</Text>;
  return null;
}

interface SeatChipProps extends SpectateSeat {
  place: SeatPosition;
  isOnTurn: boolean;
  hasWon: boolean;
  /** Epoch ms by the server's clock. */
  deadlineAt?: number;
}

/** One player of a table that is only watched: of the hand no more than how many tiles it holds. */
export function SeatChip({ place, hasWon, ...seat }: SeatChipProps) {
  const { avatar, handCount, isOnTurn, name } = seat;
  const isAside = place === 'left' || place === 'right';
  const mark = isOnTurn ? styles.onTurn : hasWon && styles.winner;
  const backs = Math.min(handCount, isAside ? 4 : 7);
  return (
    <View style={[styles.place, PLACES[place]]}>
      <View
        accessible
        accessibilityRole="image"
        accessibilityLabel={`${name}, ${counted(handCount, 'pedra', 'pedras')} na mão${isOnTurn ? ', jogando agora' : ''}`}
        style={[styles.chip, isAside && styles.narrowChip, mark]}
      >
        <View style={[styles.avatar, mark]}>
          <AvatarAppearance size={30} composedUrl={avatar} accessibilityLabel={`Avatar de ${name}`} />
        </View>
        <View style={[styles.texts, isAside && styles.textsBelow]}>
          <View style={styles.nameLine}>
            {hasWon && <IconTrophy size={12} strokeWidth={2.6} color={colors.gold} />}
            <Text numberOfLines={1} style={[styles.name, isAside && styles.narrowName]}>
              {name}
            </Text>
          </View>
          <View style={styles.hand}>
            {Array.from({ length: backs }, (_, index) => (
              <View key={index} style={styles.back} />
            ))}
            <Text style={[styles.count, backs > 0 && styles.countAfterBacks]}>{handCount}</Text>
          </View>
          <SeatState {...seat} />
        </View>
      </View>
    </View>
  );
}

const PLACES: Record<SeatPosition, ViewStyle> = {
  bottom: { left: 0, right: 0, bottom: 8 },
  top: { left: 0, right: 0, top: 8 },
  left: { top: 0, bottom: 0, left: 6 },
  right: { top: 0, bottom: 0, right: 6 },
};

const styles = StyleSheet.create({
  place: { position: 'absolute', alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  chip: {
    maxWidth: 190,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 5,
    paddingLeft: 6,
    paddingRight: 12,
    borderRadius: 12,
    borderWidth: 1.5,
    borderColor: 'transparent',
    backgroundColor: 'rgba(2,14,8,0.66)',
  },
  narrowChip: { width: 68, flexDirection: 'column', gap: 3, paddingVertical: 6, paddingHorizontal: 3 },
  avatar: {
    overflow: 'hidden',
    borderRadius: 17,
    borderWidth: 2,
    borderColor: 'rgba(255,255,255,0.28)',
  },
  onTurn: { borderColor: dark.greenBright },
  winner: { borderColor: '#EABB39' },
  texts: { flexShrink: 1, alignItems: 'flex-start' },
  textsBelow: { alignSelf: 'stretch', alignItems: 'center' },
  nameLine: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flexShrink: 1, color: dark.text, ...typeset.small, fontWeight: '700' },
  narrowName: { letterSpacing: -0.3, textAlign: 'center' },
  hand: { height: 15, flexDirection: 'row', alignItems: 'center', gap: 2 },
  back: { width: 6, height: 11, borderRadius: 1.5, backgroundColor: '#F3E9D0' },
  count: { color: dark.text, ...typeset.tiny, fontWeight: '700', fontVariant: ['tabular-nums'] },
  countAfterBacks: { marginLeft: 4 },
  state: {
    color: dark.textSecond,
    ...typeset.tiny,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
  },
  playing: { color: '#4ADE80' },
  urgent: { color: colors.error },
});
