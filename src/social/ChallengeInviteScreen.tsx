import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { EmailFreePlayModal } from '../accounts/EmailFreePlayModal';
import type { FriendChallenge } from '../lobby/friendChallenge';
import { ROOMS_LOCKED_NOTICE } from '../lobby/roomsLock.store';
import { useAuthStore } from '../store/auth.store';
import { Button } from '../theme/Button';
import { FactsList } from '../theme/FactsList';
import { IconUserPlus } from '../theme/icons';
import { screenScrollStyle } from '../theme/layout';
import { NightGround } from '../theme/NightGround';
import { Notice, NoticeText } from '../theme/Notice';
import { Spinner } from '../theme/Spinner';
import { Text } from '../theme/Text';
import { colors, dark, ivory } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { CHALLENGES_UNAVAILABLE_TEXT } from './invite/challengeInvite';
import { useChallengeInvite } from './invite/useChallengeInvite';

type Invite = ReturnType<typeof useChallengeInvite>;

interface CardProps {
  title: string;
  text?: string;
  children?: ReactNode;
}

const Card = ({ title, text, children }: CardProps) => (
  <>
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
    {text && <Text style={styles.text}>{text}</Text>}
    <View style={styles.children}>{children}</View>
  </>
);

const Facts = ({ creatorNickname }: FriendChallenge) => (
  <FactsList
    facts={[
      { label: 'Quem convidou', value: creatorNickname || 'Jogador' },
      { label: 'Modo', value: 'Individual 2P' },
      { label: 'Entrada', value: 'Grátis', valueStyle: { color: dark.greenBright } },
    ]}
  />
);

const Waiting = ({ challenge, invite }: { challenge: FriendChallenge; invite: Invite }) => (
  <Card title="Aguardando confirmação">
    <Facts {...challenge} />
    <View style={styles.waiting}>
      <Spinner isTold size={28} color={dark.greenBright} />
      <Text style={styles.text}>Aguardando seu amigo confirmar a partida...</Text>
    </View>
    <Button title="Desistir" variant="quiet" loading={invite.isBusy} onPress={() => void invite.withdraw()} />
  </Card>
);

function Invitation({ challenge, invite }: { challenge: FriendChallenge; invite: Invite }) {
  const { isLocked, isUnavailable, isBusy } = invite;
  const hindrance = isLocked ? ROOMS_LOCKED_NOTICE : isUnavailable && CHALLENGES_UNAVAILABLE_TEXT;
  const host = challenge.creatorNickname || 'Um jogador';
  return (
    <Card title="Você foi desafiado" text={`${host} te convidou para uma partida de dominó.`}>
      <Facts {...challenge} />
      {hindrance ? (
        <Notice>
          <NoticeText>{hindrance}</NoticeText>
        </Notice>
      ) : (
        <Button
          title="Aceitar desafio"
          loading={isBusy}
          style={styles.main}
          onPress={() => void invite.accept()}
        />
      )}
      <Button title="Recusar / Voltar" variant="quiet" disabled={isBusy} onPress={invite.dismiss} />
    </Card>
  );
}

function Content({ invite }: { invite: Invite }) {
  const { challenge, error, retry, goHome } = invite;
  if (error)
    return (
      <Card title="Convite indisponível" text={error.text}>
        {error.canRetry && <Button title="Tentar novamente" style={styles.main} onPress={retry} />}
        <Button
          title="Voltar ao início"
          variant={error.canRetry ? 'quiet' : 'primary'}
          style={!error.canRetry && styles.main}
          onPress={goHome}
        />
      </Card>
    );
  if (!challenge)
    return (
      <Card title="Você foi desafiado">
        <Spinner size={28} color={dark.greenBright} />
      </Card>
    );
  if (challenge.isCreator)
    return (
      <Card title="Seu convite" text="Este é o convite que você criou. Compartilhe o link no início.">
        <Button title="Ir para o lobby" style={styles.main} onPress={goHome} />
      </Card>
    );
  const isWaiting = challenge.guestAccepted && challenge.isGuest;
  const Shown = isWaiting ? Waiting : Invitation;
  return <Shown challenge={challenge} invite={invite} />;
}

/** Where the link of a friend's challenge leads. */
export function ChallengeInviteScreen() {
  const invite = useChallengeInvite();
  const email = useAuthStore(({ user }) => user?.email);
  return (
    <NightGround>
      <ScrollView style={screenScrollStyle} contentContainerStyle={styles.page}>
        <View accessibilityLiveRegion="polite" style={styles.column}>
          <View style={styles.icon}>
            <IconUserPlus size={38} color={ivory.link} strokeWidth={1.6} />
          </View>
          <Content invite={invite} />
        </View>
      </ScrollView>
      <EmailFreePlayModal
        visible={invite.asksForEmail}
        email={email}
        onClose={invite.closeEmail}
        onConfirmed={invite.acceptWithEmail}
      />
    </NightGround>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'center', paddingVertical: 24, paddingHorizontal: 24 },
  column: { width: '100%', maxWidth: 440, alignSelf: 'center' },
  icon: {
    width: 84,
    height: 84,
    borderRadius: 42,
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'center',
    marginBottom: 24,
    backgroundColor: '#0C1812',
    borderWidth: 1,
    borderColor: 'rgba(255,236,190,0.18)',
  },
  title: { color: colors.textPrimary, ...typeset.page, textAlign: 'center' },
  text: { color: dark.textMid, ...typeset.text, textAlign: 'center', marginTop: 6 },
  children: { marginTop: 24, gap: 13 },
  main: { minHeight: 54 },
  waiting: { alignItems: 'center', gap: 8, paddingVertical: 12 },
});
