import { memo } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { GradientPlayButton } from '../GradientPlayButton';
import type { LobbyRoom } from '../lobbyRooms';
import { accentForLobbySection } from '../model/roomPaint';
import type { LobbySection } from '../model/sections';
import { waitingInviteKey, type WaitingInvite } from '../queue/waitingInvites';
import {
  waitingPlayerAlertParts,
  waitingPlayerCardWidth,
  type WaitingCard,
} from '../queue/waitingPlayerCards';
import { RoomSurface } from './LobbySurfaces';

interface WaitingPlayerStripProps {
  cards: readonly WaitingCard[];
  onPlay: (
    room: LobbyRoom,
    section: LobbySection,
    choice: { allowPieceDraw: boolean; cardSearchId?: string },
  ) => void;
}

const GAP = 10;

function AlertLine({ invite }: { invite: WaitingInvite }) {
  const { mode, stake, pieceDraw } = waitingPlayerAlertParts(invite);
  return (
    <Text style={styles.alert}>
      Jogador na mesa <Text style={styles.bold}>{mode}</Text> de <Text style={styles.bold}>{stake}</Text>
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
  const width = waitingPlayerCardWidth(useWindowDimensions().width);
  const showsSeats = cards.some(({ invite }) => invite.seats);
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
          const { mode, stake } = waitingPlayerAlertParts(invite);
          return (
            <RoomSurface
              key={waitingInviteKey(invite)}
              accent={accent}
              style={[styles.card, { width, height: showsSeats ? 164 : 136 }]}
            >
              <View style={styles.middle}>
                <AlertLine invite={invite} />
              </View>
              {showsSeats && (
                <Text style={[styles.seats, { color: accent.border }]}>
                  {seats && `${seats.taken}/${seats.all}`}
                </Text>
              )}
              <GradientPlayButton
                fullWidth
                label="JOGAR AGORA"
                accessibilityLabel={`JOGAR AGORA: ${mode}, ${stake}`}
                disabled={false}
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
  strip: { gap: GAP, paddingHorizontal: 12, paddingBottom: 8 },
  card: { gap: 8, padding: 12, paddingBottom: 14 },
  middle: { flex: 1, justifyContent: 'center' },
  alert: { color: '#DCE6DD', fontSize: 14, lineHeight: 20, textAlign: 'center' },
  bold: { color: colors.textPrimary, fontWeight: '700' },
  seats: { height: 16, fontSize: 13, lineHeight: 16, fontWeight: '700', textAlign: 'center' },
});
