import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import { LobbyPage } from '../frame/LobbyPage';
import { useWhenLineIsBack } from '../services/useWhenLineIsBack';
import { Spinner } from '../theme/Spinner';
import { GrowingTexts } from '../theme/Text';
import { useClubChallengesStore } from './clubChallenges.store';
import { CHALLENGE_COLORS } from './challenges/challengeColors';
import { ChallengesFailure, ChallengesOff, ClubChallengesView } from './challenges/ClubChallengesView';

const askAnew = () => useClubChallengesStore.getState().refresh({ force: true });

function Content() {
  const view = useClubChallengesStore((state) => state.view);
  const hasFailed = useClubChallengesStore((state) => state.status === 'error');
  useWhenLineIsBack(hasFailed, () => void askAnew());
  if (view) return view.enabled ? <ClubChallengesView view={view} /> : <ChallengesOff />;
  if (hasFailed) return <ChallengesFailure onRetry={() => void askAnew()} />;
  return <Spinner size={28} color={CHALLENGE_COLORS.turquoise} style={styles.loading} />;
}

/** A small challenge a day, and a passport now and then. */
export function ClubChallengesScreen() {
  const [isPulled, setIsPulled] = useState(false);
  useFocusEffect(useCallback(() => void askAnew(), []));
  const refresh = async () => {
    setIsPulled(true);
    await askAnew();
    setIsPulled(false);
  };
  return (
    <LobbyPage title="Desafios do Clube" style={styles.column} refresh={{ isRefreshing: isPulled, refresh }}>
      <GrowingTexts value>
        <Content />
      </GrowingTexts>
    </LobbyPage>
  );
}

const styles = StyleSheet.create({ column: { padding: 12 }, loading: { marginTop: 40 } });
