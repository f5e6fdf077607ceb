import { useFocusEffect } from '@react-navigation/native';
import Clock from 'lucide-react-native/icons/clock';
import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { Icon, IconCheck, IconInfo, IconSwords, IconX, type NamedIcon } from '../../theme/icons';
import { READ_ALOUD } from '../../theme/LiveText';
import { PaintedSurface } from '../../theme/PaintedSurface';
import { Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useSecondsUntil } from '../../theme/useSecondsUntil';
import { formatPrice } from '../../utils/formatBrl';
import { useChallengesStore } from './challenges.store';
import { useChallengeRequest } from './useChallengeRequest';
import { cancelChallenge } from './chatChallengesApi';
import {
  challengeModeLabel,
  formatChallengeCountdown,
  outcomeOf,
  outcomeText,
  type ChatChallenge,
  type ChatChallengeStatus,
} from './chatChallenges';

const OUTCOME_LIFE_MS = 20_000;

const OUTCOME_ICONS: Record<ChatChallengeStatus, NamedIcon> = {
  PENDING: Clock,
  ACCEPTED: IconCheck,
  STARTED: IconCheck,
  DECLINED: IconX,
  EXPIRED: Clock,
  CANCELLED: IconX,
  FAILED: IconInfo,
};

interface BannerProps {
  icon: NamedIcon;
  look: keyof typeof LOOKS;
  text: string;
  error?: string;
  /** Else it tells of a time that runs. */
  isNews?: boolean;
  children?: ReactNode;
}

const Banner = ({ icon, look, text, error, isNews, children }: BannerProps) => {
  const { paint, color, style } = LOOKS[look];
  return (
    <PaintedSurface colors={paint} locations={[0, 0.55, 1]} style={[styles.banner, style]}>
      <Icon icon={icon} size={20} strokeWidth={2.1} color={color} />
      <View style={styles.texts}>
        <Text {...(isNews && READ_ALOUD)} numberOfLines={3} style={styles.text}>
          {text}
        </Text>
        {error ? (
          <Text accessibilityRole="alert" style={styles.error}>
            {error}
          </Text>
        ) : null}
      </View>
      {children}
    </PaintedSurface>
  );
};

function Outgoing({ challenge }: { challenge: ChatChallenge }) {
  const { id, to, mode, betAmount, status, deadline } = challenge;
  const seconds = useSecondsUntil(status === 'PENDING' ? deadline : 0);
  const { isBusy, error, request } = useChallengeRequest();
  const isLive = seconds > 0;
  // One that runs out here waits for what the server says of it.
  const [hasEnded] = useState(!isLive);
  const outcome = outcomeOf(challenge);
  useEffect(() => {
    if (!hasEnded) return undefined;
    const hide = () => useChallengesStore.getState().hideOutcome(outcome);
    const timer = setTimeout(hide, OUTCOME_LIFE_MS);
    return () => clearTimeout(timer);
  }, [hasEnded, outcome]);

  if (!isLive) {
    const isAgreed = status === 'ACCEPTED' || status === 'STARTED';
    return (
      <Banner
        icon={OUTCOME_ICONS[status]}
        look={isAgreed ? 'agreed' : 'over'}
        text={outcomeText(challenge)}
        isNews
      />
    );
  }
  const facts = [challengeModeLabel(mode), formatPrice(betAmount), formatChallengeCountdown(seconds)];
  return (
    <Banner
      icon={IconSwords}
      look="waiting"
      text={[`Desafio para ${to.name}`, ...facts].join(' · ')}
      error={error}
    >
      <EdgePressable
        accessibilityLabel="Cancelar desafio"
        clicks
        busy={isBusy}
        hitSlop={14}
        onPress={() => void request(() => cancelChallenge(id), 'Não foi possível cancelar.')}
      >
        <Text style={styles.link}>{isBusy ? 'Cancelando…' : 'Cancelar'}</Text>
      </EdgePressable>
    </Banner>
  );
}

const askWhatIsOffered = () => void useChallengesStore.getState().loadConfig();

/** What becomes of the challenge that the player has sent. */
export function ChallengeOutgoingBanner() {
  useFocusEffect(askWhatIsOffered);
  const challenge = useChallengesStore(({ config, outgoing, hiddenOutcome }) =>
    config?.enabled && outgoing && outcomeOf(outgoing) !== hiddenOutcome ? outgoing : null,
  );
  return challenge && <Outgoing key={outcomeOf(challenge)} challenge={challenge} />;
}

const styles = StyleSheet.create({
  banner: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 11,
    marginBottom: 7,
    paddingVertical: 9,
    paddingHorizontal: 12,
    borderRadius: 12,
    borderWidth: 1,
  },
  texts: { flex: 1, minWidth: 0 },
  text: {
    color: colors.textPrimary,
    ...typeset.row,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
  },
  error: { color: colors.error, ...typeset.hint },
  link: { color: ivory.link, ...typeset.hint, fontWeight: '600' },
});

const ROOM_PAINT = ['#16402D', '#0F2B20', '#0B1D17'] as const;

const LOOKS = {
  waiting: {
    paint: ROOM_PAINT,
    color: colors.primaryLight,
    style: { borderWidth: 2, paddingVertical: 8, paddingHorizontal: 11, borderColor: colors.primaryLight },
  },
  agreed: { paint: ROOM_PAINT, color: '#4ADE80', style: { borderColor: '#13BB74' } },
  over: {
    paint: [dark.card, dark.card, dark.card] as const,
    color: dark.textSecond,
    style: { borderColor: dark.border },
  },
};
