import { memo } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { DESKTOP_MAX_W } from '../../theme/layout';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { joinLastWords } from '../../utils/joinLastWords';
import type { LobbyRoom } from '../lobbyRooms';
import { accentForLobbySection } from '../model/roomPaint';
import type { LobbySection } from '../model/sections';
import { waitingInviteKey, type WaitingInvite } from '../queue/waitingInvites';
import { waitingPlayerAlertParts, type WaitingCard } from '../queue/waitingPlayerCards';
import { GradientPlayButton } from './GradientPlayButton';
import { RoomSurface } from './LobbySurfaces';

interface WaitingPlayerStripProps {
  cards: readonly WaitingCard[];
  onPlay: (
    room: LobbyRoom,
    section: LobbySection,
    choice: { allowPieceDraw: boolean; cardSearchId?: string },
  ) => void;
}

const GAP = 8;
const SIDE = 12;
/** Of several cards, the next one looks in at the side. */
const WIDEST_OF_MANY = 292;

function AlertLine({ invite }: { invite: WaitingInvite }) {
  const { mode, stake, pieceDraw } = waitingPlayerAlertParts(invite);
  return (
    <Text style={styles.alert}>
      Jogador na mesa <Text style={styles.bold}>{joinLastWords(mode)}</Text> de{' '}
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

/** One card for each table at which somebody waits to be met. */
export const WaitingPlayerStrip = memo(function WaitingPlayerStrip({
  cards,
  onPlay,
}: WaitingPlayerStripProps) {
  const columnWidth = Math.min(useWindowDimensions().width, DESKTOP_MAX_W) - 2 * SIDE;
  const width = cards.length > 1 ? Math.min(WIDEST_OF_MANY, columnWidth) : columnWidth;
  return (
    <View accessibilityLiveRegion="polite">
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={width + GAP}
        decelerationRate="fast"
        disableIntervalMomentum
        contentContainerStyle={styles.strip}
      >
        {cards.map(({ invite, room, section }) => {
          const { seats, allowPieceDraw, searchId } = invite;
          const accent = accentForLobbySection(section);
          const seatsTaken = seats && `${seats.taken}/${seats.all}`;
          const { mode, stake } = waitingPlayerAlertParts(invite);
          return (
            <RoomSurface key={waitingInviteKey(invite)} accent={accent} style={[styles.card, { width }]}>
              <View style={styles.texts}>
                <AlertLine invite={invite} />
                {seatsTaken && <Text style={[styles.seats, { color: accent.border }]}>{seatsTaken}</Text>}
              </View>
              <GradientPlayButton
                label="JOGAR AGORA"
                accessibilityLabel={`JOGAR AGORA: ${mode}, ${stake}`}
                style={styles.play}
                onPress={() => onPlay(room, section, { allowPieceDraw, cardSearchId: searchId })}
              />
            </RoomSurface>
          );
        })}
      </ScrollView>
    </View>
  );
});

const styles = StyleSheet.create({
  strip: { gap: GAP, paddingHorizontal: SIDE, paddingBottom: 8 },
  card: { minHeight: 58, flexDirection: 'row', alignItems: 'center', gap: 10, padding: 8, paddingLeft: 10 },
  texts: { flex: 1, minWidth: 0 },
  alert: { color: dark.textQuiet, ...typeset.hint },
  bold: { color: colors.textPrimary, fontWeight: '700' },
  seats: { ...typeset.small, fontWeight: '700' },
  play: { width: 140 },
});
