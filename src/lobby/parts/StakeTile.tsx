import { StyleSheet, View } from 'react-native';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { TileGroove } from '../../theme/TileGroove';
import { ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';
import { formatBrl } from '../../utils/formatBrl';
import type { LobbyRoom } from '../lobbyRooms';

type TileSize = 'row' | 'dialog';

interface HalfProps {
  label: string;
  amount: string;
  size: TileSize;
  color: string;
  muted?: boolean;
}

/** "R$ 180,00" fills a half; what is longer gets smaller. */
const FULL_SIZE_LETTERS = 9;

function Half({ label, amount, size, color, muted = false }: HalfProps) {
  const isNarrow = useIsNarrowWindow();
  const look = LOOKS[size];
  const fullSize = isNarrow ? look.narrowFontSize : look.fontSize;
  const fontSize = muted ? fullSize - 4 : fullSize * Math.min(1, FULL_SIZE_LETTERS / amount.length);
  return (
    <View accessible style={[styles.half, look.half, isNarrow && look.narrowHalf]}>
      <Text style={[styles.label, look.label]}>{label}</Text>
      <Text
        numberOfLines={1}
        style={[styles.amount, look.amount, { color, fontSize }, muted && styles.muted]}
      >
        {amount}
      </Text>
    </View>
  );
}

/** A lying tile: at its left what the player pays, at its right what the winner takes. */
export function StakeTile({ room: { buyIn, prize }, size }: { room: LobbyRoom; size: TileSize }) {
  const look = LOOKS[size];
  return (
    <IvoryTile edgeRight={1} edgeBelow={look.edgeBelow} style={[styles.tile, look.tile]}>
      <Half
        label={look.entry}
        amount={buyIn === null ? 'Grátis' : formatBrl(buyIn)}
        size={size}
        color={ivory.ink}
      />
      <TileGroove {...look.groove} />
      {prize > 0 ? (
        <Half label={look.prize} amount={formatBrl(prize)} size={size} color={ivory.prize} />
      ) : (
        <Half label={look.prize} amount="Sem prêmio" size={size} color={ivory.label} muted />
      )}
    </IvoryTile>
  );
}

const LOOKS = {
  row: {
    entry: 'ENTRADA',
    prize: 'PRÊMIO',
    fontSize: typeset.money.fontSize,
    narrowFontSize: typeset.label.fontSize,
    edgeBelow: 2,
    tile: { height: 48, marginBottom: 1, borderRadius: 9 },
    half: { paddingTop: 7, paddingRight: 13 },
    narrowHalf: { paddingRight: 9 },
    label: { ...typeset.tiny, letterSpacing: 0.4 },
    amount: { lineHeight: 21, letterSpacing: -0.2 },
    groove: { inset: 7 },
  },
  dialog: {
    entry: 'Entrada',
    prize: 'Prêmio',
    fontSize: typeset.page.fontSize,
    narrowFontSize: typeset.title.fontSize,
    edgeBelow: 3,
    tile: { height: 78, marginBottom: 3, borderRadius: 12 },
    half: { paddingTop: 14, paddingRight: 15 },
    narrowHalf: undefined,
    label: { ...typeset.small, letterSpacing: 0.2 },
    amount: { lineHeight: 32, letterSpacing: -0.5 },
    groove: { inset: 10, pinSize: 9 },
  },
} as const;

const styles = StyleSheet.create({
  tile: { flexDirection: 'row' },
  half: { flex: 1 },
  label: { color: ivory.label, fontWeight: '700', textAlign: 'right' },
  // The commas of all rows stand under each other.
  amount: { fontWeight: '800', fontVariant: ['tabular-nums'], textAlign: 'right' },
  muted: { fontWeight: '600', letterSpacing: 0 },
});
