import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Flag from 'lucide-react-native/icons/flag';
import Reply from 'lucide-react-native/icons/reply';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { noteDeparture } from '../../theme/dialogs/TapShield';
import { ListSwitch } from '../../theme/fields/ListSwitch';
import { IconBan, IconChevronDown, IconSwords } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useChallengesStore } from '../challenges/challenges.store';
import type { ChatFeed } from './chatFeed';
import type { ChatActions, ChatSheet } from './useChatActions';
import type { ChatMessage } from './chatMessages';
import { SOCIAL_REPORT_REASONS, type BlockedUser } from '../people/socialModeration';
import { ChatAuthorAvatar } from './ChatAuthorAvatar';
import { SocialErrorLine } from '../parts/SocialErrorLine';
import { SheetRow, SocialSheet } from '../parts/SocialSheet';

const AboutMessage = (message: ChatMessage) => (
  <View style={styles.about}>
    <ChatAuthorAvatar {...message} />
    <View style={styles.words}>
      <DialogTitle numberOfLines={1} style={styles.name}>
        {message.author.name}
      </DialogTitle>
      {message.text !== '' && (
        <Text numberOfLines={1} style={styles.text}>
          {message.text}
        </Text>
      )}
    </View>
  </View>
);

function Head({ sheet }: { sheet: ChatSheet }) {
  if (sheet.about === 'message') return <AboutMessage {...sheet.message} />;
  return (
    <DialogTitle style={styles.title}>
      {sheet.about === 'report' ? 'Motivo da denúncia' : 'Jogadores bloqueados'}
    </DialogTitle>
  );
}

interface RowsProps<About> {
  about: About;
  actions: ChatActions;
}

function ChallengesSwitch({ actions }: { actions: ChatActions }) {
  const config = useChallengesStore((state) => state.config);
  return (
    config?.enabled && (
      <ListSwitch
        label="Receber desafios"
        value={config.receiving}
        disabled={actions.isBusy}
        onChange={actions.setReceivingChallenges}
      />
    )
  );
}

const BlockedPlayers = ({ about, actions }: RowsProps<readonly BlockedUser[]>) => (
  <>
    {about.length === 0 && <Text style={styles.nobody}>Nenhum jogador bloqueado.</Text>}
    {about.map(({ id, name }) => (
      <SheetRow
        key={id}
        title={`${name} · Desbloquear`}
        busy={actions.isBusy}
        onPress={() => actions.unblock(id)}
      />
    ))}
    <ChallengesSwitch actions={actions} />
  </>
);

const ReportReasons = ({ about, actions }: RowsProps<ChatMessage>) =>
  SOCIAL_REPORT_REASONS.map(({ reason, label }) => (
    <SheetRow
      key={reason}
      title={label}
      busy={actions.isBusy}
      onPress={() => actions.report(about, reason)}
    />
  ));

const AgainstMessage = ({ about, actions }: RowsProps<ChatMessage>) => (
  <>
    <SheetRow
      title="Denunciar mensagem"
      Icon={Flag}
      onPress={() => actions.show({ about: 'report', message: about })}
    />
    {about.author.id !== '' && (
      <SheetRow
        danger
        title="Bloquear jogador"
        Icon={IconBan}
        busy={actions.isBusy}
        onPress={() => actions.block(about)}
      />
    )}
  </>
);

function MessageActions({ about, actions, showsMore }: RowsProps<ChatMessage> & { showsMore?: boolean }) {
  const areChallengesOn = useChallengesStore(({ config }) => config?.enabled === true);
  const isPlayer = about.author.id !== '' && !about.official && !about.teamRole;
  const canChallenge = areChallengesOn && isPlayer;
  return (
    <>
      <SheetRow title="Responder" Icon={Reply} onPress={() => actions.answer(about)} />
      {canChallenge && (
        <SheetRow plays title="Desafiar" Icon={IconSwords} onPress={() => actions.challenge(about)} />
      )}
      {canChallenge && !showsMore ? (
        <SheetRow
          title="Mais opções"
          Icon={Ellipsis}
          end={<IconChevronDown size={20} color={dark.textSecond} />}
          onPress={() => actions.show({ about: 'message', message: about, showsMore: true })}
        />
      ) : (
        <AgainstMessage about={about} actions={actions} />
      )}
    </>
  );
}

function Rows({ sheet, actions }: { sheet: ChatSheet; actions: ChatActions }) {
  const shown =
    sheet.about === 'blocks' ? sheet.players.length : sheet.about === 'message' && sheet.showsMore;
  // Other rows come up under the finger that asked for them.
  useEffect(() => noteDeparture, [sheet.about, shown]);
  if (sheet.about === 'blocks') return <BlockedPlayers about={sheet.players} actions={actions} />;
  if (sheet.about === 'report') return <ReportReasons about={sheet.message} actions={actions} />;
  return <MessageActions about={sheet.message} actions={actions} showsMore={sheet.showsMore} />;
}

interface ChatActionsSheetProps {
  feed: ChatFeed;
  actions: ChatActions;
  /** The chat is on the screen that the player looks at. */
  isFocused: boolean;
}

export function ChatActionsSheet({ feed, actions, isFocused }: ChatActionsSheetProps) {
  const { sheet, close } = actions;
  return (
    <SocialSheet
      visible={isFocused && sheet !== null}
      onClose={close}
      head={
        sheet && (
          <>
            <SocialErrorLine feed={feed} />
            <Head sheet={sheet} />
          </>
        )
      }
      foot={
        <Button
          variant="quiet"
          title={sheet?.about === 'blocks' ? 'Fechar' : 'Cancelar'}
          style={styles.close}
          onPress={close}
        />
      }
    >
      {sheet && <Rows sheet={sheet} actions={actions} />}
    </SocialSheet>
  );
}

const styles = StyleSheet.create({
  about: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 14 },
  words: { flex: 1, minWidth: 0 },
  name: { color: colors.textPrimary, ...typeset.money, fontWeight: '800' },
  text: { color: dark.textSecond, ...typeset.hint },
  title: { color: colors.textPrimary, ...typeset.title, marginBottom: 12 },
  nobody: { color: dark.textQuiet, ...typeset.text },
  close: { marginTop: 13 },
});
