/*
 * Draws the dialog for one match proposal from its props and holds no answer of its own. Whether
 * the player's id is among those who accepted decides its shape: before, it offers accepting and
 * refusing; after, a single button that takes the acceptance back. Refusing and taking back both
 * go out as 'decline', and the parent turns the buttons busy and free again through `answering`.
 */
import { StyleSheet, View } from 'react-native';
import type { MatchProposal } from '../../store/game.store';
import { deviceTimeOf } from '../../store/serverTime';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { useTapGuard } from '../../theme/dialogs/useTapGuard';
import { FieldError } from '../../theme/fields/FieldError';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useSecondsUntil } from '../../theme/useSecondsUntil';
import { isFfaMode } from '../../utils/gameModes';
import { MeetingTiles } from './MeetingTiles';
import type { ProposalAnswer } from './proposal.store';
import { hasAccepted, proposalText, proposalTexts } from './proposalTexts';

interface Props {
  proposal: MatchProposal;
  userId: string;
  /** What is on its way to the server. */
  answering?: ProposalAnswer;
  error: string;
  onAnswer: (answer: ProposalAnswer) => void;
}

/** Apart from the card, which is not drawn anew with every second. */
function ProposalText({ proposal, userId }: Pick<Props, 'proposal' | 'userId'>) {
  // Without a deadline this parses an empty string, which gives NaN; `proposalText` leaves the
  // countdown out when the seconds are not finite.
  const secondsLeft = useSecondsUntil(deviceTimeOf(Date.parse(proposal.deadlineAt ?? '')));
  return (
    <Text style={[styles.text, !isFfaMode(proposal.mode) && styles.question]}>
      {proposalText(proposal, userId, secondsLeft)}
    </Text>
  );
}

export function ProposalCard({ proposal, userId, answering, error, onAnswer }: Props) {
  const isMine = hasAccepted(proposal, userId);
  const texts = proposalTexts(proposal, userId);
  const busy = answering !== undefined;
  // The key goes from 'false' to 'true' with the acceptance, just when the main button disappears
  // and the second one changes from refusing to taking back.
  const tapGuard = useTapGuard(String(isMine));
  const accept = {
    title: answering === 'accept' ? texts.accepting : texts.accept,
    busy,
    onPress: () => onAnswer('accept'),
  };
  // Used once the player has accepted. Before that the second button keeps the title 'Recusar',
  // even while a decline is on its way.
  const takeBack = answering === 'decline' ? 'Cancelando…' : texts.takeBack;

  return (
    <DialogCard
      style={tapGuard}
      head={<MeetingTiles />}
      title={texts.title}
      main={isMine ? undefined : accept}
      second={{ title: isMine ? takeBack : 'Recusar', busy, onPress: () => onAnswer('decline') }}
    >
      <View style={styles.texts}>
        <ProposalText proposal={proposal} userId={userId} />
        {texts.hint && <Text style={styles.hint}>{texts.hint}</Text>}
        <FieldError text={error} style={styles.error} />
      </View>
    </DialogCard>
  );
}

const styles = StyleSheet.create({
  // As near to the title and the buttons as the text of any dialog.
  texts: { marginTop: -8, gap: 4 },
  text: { color: dark.textMid, ...typeset.text, textAlign: 'center' },
  // The stake joins the question once the others have accepted, and must not move the buttons.
  question: { minHeight: 2 * typeset.text.lineHeight },
  hint: { color: dark.textSecond, ...typeset.hint, textAlign: 'center' },
  error: { textAlign: 'center' },
});
