import { Fragment, useCallback, useEffect, useRef } from 'react';
import { KeyboardAvoidingView, Platform, ScrollView, StyleSheet, View } from 'react-native';
import { openRoute } from '../navigation/navigationRef';
import { useScreenStaysOn } from '../platform/keepAwake';
import { deviceTimeOf } from '../store/serverTime';
import { screenColumnStyle, socialKeyboardBehavior } from '../theme/layout';
import { NightGround } from '../theme/NightGround';
import { isTablet } from '../theme/scale';
import { GrowingTexts, Text } from '../theme/Text';
import { dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { useIsLowWindow } from '../theme/useIsLowWindow';
import { useTimeFact } from '../theme/useTimeFact';
import { useKeyboardOpen } from '../theme/useKeyboardOpen';
import { TournamentPlace } from './parts/TournamentPlace';
import { SectionHeading } from './parts/SectionHeading';
import { SettingsButton } from './parts/SettingsButton';
import { TournamentLiveTables } from './waitingRoom/TournamentLiveTables';
import { Bunting } from './waitingRoom/Bunting';
import { useWaitingRoom } from './waitingRoom/useWaitingRoom';
import { WaitingCard } from './waitingRoom/WaitingCard';
import { WaitingChatDock } from './waitingRoom/WaitingChatDock';
import { WaitingExits } from './waitingRoom/WaitingExits';
import { WaitingHero } from './waitingRoom/WaitingHero';
import { WaitingMetrics } from './waitingRoom/WaitingMetrics';
import { WaitingNotifications } from './waitingRoom/WaitingNotifications';
import { EnrolledPlayers } from './waitingRoom/EnrolledPlayers';
import { WaitingTip } from './waitingRoom/WaitingTip';

/** Whoever comes hours before puts the phone away. */
const STAYS_ON_BEFORE_START_MS = 10 * 60_000;

/** Where the player waits for the start of a tournament, and between its matches. */
export function TournamentWaitingScreen() {
  const room = useWaitingRoom();
  const { enrolment, isUnderWay, live, playerId, players } = room;
  const isOver = room.card === 'over';
  const isLow = useIsLowWindow();
  const isTyping = useKeyboardOpen();
  const isSoon = useTimeFact(() => deviceTimeOf(room.startsAt) - Date.now() < STAYS_ON_BEFORE_START_MS);
  useScreenStaysOn(isSoon && !isOver);

  const page = useRef<ScrollView>(null);
  useEffect(() => {
    if (!isTyping) return undefined;
    const frame = requestAnimationFrame(() => page.current?.scrollToEnd({ animated: true }));
    return () => cancelAnimationFrame(frame);
  }, [isTyping]);

  const { tournamentId } = enrolment;
  const watch = useCallback(
    (gameId: string) => void openRoute('TournamentSpectate', { tournamentId, gameId }),
    [tournamentId],
  );

  if (!room.isOpen)
    return (
      <NightGround>
        <TournamentPlace of={room.opening} failureText="Não foi possível carregar o torneio." />
      </NightGround>
    );
  return (
    <NightGround>
      <KeyboardAvoidingView
        behavior={socialKeyboardBehavior(Platform.OS, isTyping)}
        style={[screenColumnStyle, isLow && styles.lying]}
      >
        <ScrollView ref={page} style={screenColumnStyle} keyboardShouldPersistTaps="handled">
          <Bunting isFaint={isOver} />
          <View style={styles.column}>
            {/* At the start one page takes the place of the other. */}
            <Fragment key={isUnderWay ? 'rounds' : 'start'}>
              <WaitingHero room={room} />
              <GrowingTexts value>
                <WaitingCard room={room} />
              </GrowingTexts>
              <WaitingMetrics {...room} />
              {isUnderWay && <TournamentLiveTables view={live} myUserId={playerId} onWatch={watch} />}
              {!isOver && (
                <>
                  <SectionHeading title="ENQUANTO VOCÊ ESPERA" />
                  <GrowingTexts value>
                    <WaitingTip />
                    {!isUnderWay && (
                      <>
                        <SectionHeading title="COMO FUNCIONA" />
                        <Text style={styles.rules}>
                          Quando sua partida estiver pronta, você terá 2 minutos para entrar. Venceu? Aguarde
                          a próxima rodada. Perdeu? Sua participação termina.
                        </Text>
                      </>
                    )}
                    <WaitingNotifications />
                  </GrowingTexts>
                  <EnrolledPlayers players={players} playerId={playerId} />
                </>
              )}
            </Fragment>
            <WaitingExits room={room} />
          </View>
          <View style={styles.gear}>
            <SettingsButton />
          </View>
        </ScrollView>
        {!isOver && <WaitingChatDock isBeside={isLow} />}
      </KeyboardAvoidingView>
    </NightGround>
  );
}

const styles = StyleSheet.create({
  lying: { flexDirection: 'row' },
  column: {
    width: '100%',
    maxWidth: isTablet ? 620 : 420,
    alignSelf: 'center',
    paddingHorizontal: 12,
    paddingBottom: 16,
  },
  gear: { position: 'absolute', top: 12, right: 12 },
  rules: { paddingLeft: 2, color: dark.text, ...typeset.note },
});
