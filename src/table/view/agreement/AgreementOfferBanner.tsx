import { StyleSheet, View } from 'react-native';
import { Button } from '../../../theme/Button';
import { LiveText } from '../../../theme/LiveText';
import { Text } from '../../../theme/Text';
import { colors, dark } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { useSecondsUntil } from '../../../theme/useSecondsUntil';
import type { AgreementView } from '../../session/agreement/agreement';
import { formatAgreementViewCopy } from '../../session/agreement/agreementCopy';
import { answerOffer } from '../../session/agreement/agreementRequests';
import { useAgreementMatch } from '../../session/agreement/useAgreementMatch';
import { useGameTable } from '../../session/GameTableProvider';
import { useIsPlacingTile } from '../drag/useIsPlacingTile';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { TABLE_LAYERS } from '../tableLayers';
import { useOfferTop } from './useOfferTop';

/** Outside of what is read aloud, for it changes with every second. */
function SecondsLeft({ expiresAt }: { expiresAt: string }) {
  const { clock } = useGameTable();
  const seconds = useSecondsUntil(Date.parse(expiresAt) - (clock.skewMs ?? 0));
  return (
    seconds > 0 && (
      <Text accessibilityRole="timer" style={styles.seconds}>
        {seconds}s restantes.
      </Text>
    )
  );
}

function Answers({ role }: Pick<AgreementView, 'role'>) {
  const table = useGameTable();
  const disabled = useAgreementMatch((agreement) => agreement.busy);
  const look = { size: 'sm', style: styles.button, disabled } as const;
  if (role === 'proposer')
    return (
      <Button
        {...look}
        variant="quiet"
        title="Cancelar proposta"
        onPress={() => answerOffer(table, 'cancel')}
      />
    );
  return (
    <>
      <Button
        {...look}
        variant="quiet"
        title="Continuar jogando"
        onPress={() => answerOffer(table, 'decline')}
      />
      <Button {...look} variant="play" title="Aceitar acordo" onPress={() => answerOffer(table, 'accept')} />
    </>
  );
}

/** The offer at the table. The match goes on below it. */
export function AgreementOfferBanner() {
  const view = useAgreementMatch((agreement) => agreement.view);
  const error = useAgreementMatch((agreement) => agreement.error);
  const { isPortrait } = useTableLayout();
  const top = useOfferTop();
  const isPlacing = useIsPlacingTile();
  const isPending = view?.status === 'PENDING';

  return (
    <View style={[styles.place, { top }, isPlacing && styles.aside]}>
      <View style={view && [styles.card, !isPortrait && styles.lying]}>
        <View style={styles.texts}>
          <LiveText text={view && formatAgreementViewCopy(view)} style={styles.text} />
          {isPending && <SecondsLeft expiresAt={view.expiresAt} />}
          <LiveText text={view && error} style={styles.error} />
        </View>
        {isPending && (
          <View style={styles.answers}>
            <Answers role={view.role} />
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 16,
    right: 16,
    // An error that shows here meanwhile stands over it.
    zIndex: TABLE_LAYERS.roundResult,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  // The places for the tile in the player's hand may lie behind it.
  aside: { opacity: 0, pointerEvents: 'none' },
  card: {
    width: '100%',
    maxWidth: 400,
    gap: 8,
    padding: 12,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: dark.cardHi,
  },
  lying: { maxWidth: 640, flexDirection: 'row', alignItems: 'center' },
  texts: { flexShrink: 1, flexGrow: 1 },
  text: { color: colors.textPrimary, ...typeset.row, fontWeight: '600' },
  seconds: { color: dark.textSecond, ...typeset.hint, fontVariant: ['tabular-nums'] },
  error: { color: colors.error, ...typeset.hint },
  answers: { flexDirection: 'row', gap: 8 },
  button: { flexGrow: 1, flexShrink: 1, minHeight: 40, paddingHorizontal: 10 },
});
