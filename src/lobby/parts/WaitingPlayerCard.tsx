import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { MovingView } from '../../theme/motion/MovingView';
import { useGlide } from '../../theme/motion/useGlide';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { joinLastWords } from '../../utils/joinLastWords';
import { accentForLobbySection } from '../model/roomPaint';
import { handleSelectRoom } from '../play/handleSelectRoom';
import type { WaitingInvite } from '../queue/waitingInvites';
import { waitingPlayerAlertParts, type WaitingCard } from '../queue/waitingPlayerCards';
import { GradientPlayButton } from './GradientPlayButton';
import { RoomSurface } from './RoomSurface';

const WIDTH = 292;
/** From one card to the next. */
export const WAITING_CARD_STEP = WIDTH + 8;

function AlertLine({ invite }: { invite: WaitingInvite }) {
  const { mode, stake, pieceDraw } = waitingPlayerAlertParts(invite);
  return (
    <Text style={styles.alert}>
      Jogador na mesa <Text style={styles.bold}>{joinLastWords(mode)}</Text>
      {invite.betAmount > 0 ? ' de ' : ' '}
      <Text style={styles.bold}>{joinLastWords(stake)}</Text>
      {pieceDraw && (
        <>
          {' · '}
          <Text style={styles.bold}>{pieceDraw}</Text>
        </>
      )}
    </Text>
  );
}

interface WaitingPlayerCardProps extends WaitingCard {
  /** Among the cards, from the left. */
  place: number;
}

/** Leads to a table at which somebody waits to be met. */
export const WaitingPlayerCard = memo(function WaitingPlayerCard(card: WaitingPlayerCardProps) {
  const { invite, room, section, place } = card;
  const { seats, allowPieceDraw, searchId } = invite;
  const accent = accentForLobbySection(section);
  const seatsTaken = seats && `${seats.taken}/${seats.all}`;
  const { mode, stake } = waitingPlayerAlertParts(invite);
  const glide = useGlide(place * WAITING_CARD_STEP, (place - 1) * WAITING_CARD_STEP);
  return (
    <MovingView ref={glide.ref} style={[styles.place, glide.style]}>
      <RoomSurface accent={accent} style={styles.card}>
        <View style={styles.texts}>
          <AlertLine invite={invite} />
          {seatsTaken && <Text style={[styles.seats, { color: accent.border }]}>{seatsTaken}</Text>}
        </View>
        <GradientPlayButton
          label="JOGAR AGORA"
          accessibilityLabel={`JOGAR AGORA: ${mode}, ${stake}`}
          style={styles.play}
          onPress={() => void handleSelectRoom(room, section, { allowPieceDraw, cardSearchId: searchId })}
        />
      </RoomSurface>
    </MovingView>
  );
});

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 0, bottom: 0, left: 0, width: WIDTH },
  card: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, padding: 8, paddingLeft: 10 },
  texts: { flex: 1, minWidth: 0 },
  // Three lines keep clear of the edges.
  alert: { color: dark.textQuiet, ...typeset.hint, lineHeight: 16 },
  bold: { color: colors.textPrimary, fontWeight: '700' },
  seats: { ...typeset.small, fontWeight: '700' },
  play: { width: 140 },
});
