import ExternalLink from 'lucide-react-native/icons/external-link';
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import { Button } from '../../theme/Button';
import { EdgePressable } from '../../theme/EdgePressable';
import { FieldError } from '../../theme/fields/FieldError';
import { FIELD_ICON_COLOR } from '../../theme/fields/fieldLook';
import { Icon, IconInfo, IconTick, type NamedIcon } from '../../theme/icons';
import { IvoryTile } from '../../theme/IvoryTile';
import { sfx } from '../../theme/sound/sfx';
import { Spinner } from '../../theme/Spinner';
import { StepTitle } from '../../theme/StepTitle';
import { Text } from '../../theme/Text';
import { TextLink } from '../../theme/TextLink';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import {
  DIDIT_IDENTITY_CONSENT_LABEL,
  DIDIT_IDENTITY_CONSENT_TEXT,
  DIDIT_IDENTITY_NOTICE_BODY,
  DIDIT_IDENTITY_NOTICE_TITLE,
  DIDIT_IDENTITY_PLAY_LIMIT_NOTE,
} from './didit';
import type { DiditSession } from './useDiditSession';
import { cardStyles } from '../parts/cardStyles';

const Hint = ({ icon, children }: { icon: NamedIcon; children: ReactNode }) => (
  <View style={styles.hint}>
    <Icon icon={icon} size={16} color={FIELD_ICON_COLOR} />
    <Text style={styles.hintText}>{children}</Text>
  </View>
);

/** The player's consent; without it nothing is asked of the partner. */
const ConsentBox = ({ isGiven, onPress }: { isGiven: boolean; onPress: () => void }) => (
  <EdgePressable
    accessibilityRole="checkbox"
    aria-checked={isGiven}
    accessibilityLabel={DIDIT_IDENTITY_CONSENT_LABEL}
    clicks
    style={styles.consent}
    onPress={onPress}
  >
    {isGiven ? (
      <IvoryTile style={styles.box}>
        <IconTick size={18} color={ivory.ink} strokeWidth={3.2} />
      </IvoryTile>
    ) : (
      <View style={[styles.box, styles.emptyBox]} />
    )}
    <Text style={styles.consentText}>
      {DIDIT_IDENTITY_CONSENT_TEXT}{' '}
      <TextLink
        style={styles.link}
        onPress={() => {
          sfx.buttonClick();
          openRoute('PrivacyPolicy');
        }}
      >
        Política de Privacidade
      </TextLink>
      .
    </Text>
  </EdgePressable>
);

/** The way over the partner, whose own page takes the selfie and the document. */
export function DiditIdentityFlow({ session }: { session: DiditSession }) {
  const [isAgreed, setIsAgreed] = useState(false);
  const isBusy = session.isOpening || session.isSyncing;
  return (
    <>
      <StepTitle style={cardStyles.title}>{DIDIT_IDENTITY_NOTICE_TITLE}</StepTitle>
      <Text style={styles.body}>{DIDIT_IDENTITY_NOTICE_BODY}</Text>
      <ConsentBox isGiven={isAgreed} onPress={() => setIsAgreed(!isAgreed)} />
      <FieldError text={session.error} style={styles.error} />
      <Button
        title={session.isOpening ? 'Abrindo…' : 'Continuar'}
        accessibilityLabel="Continuar"
        disabled={!isAgreed}
        busy={isBusy}
        style={[styles.main, (isBusy || !isAgreed) && styles.off]}
        onPress={() => void session.open()}
      />
      {isBusy && <Spinner isTold size={24} color={dark.greenBright} style={styles.spinner} />}
      <Hint icon={ExternalLink}>
        Você será direcionado ao site seguro da Didit. Ao concluir, volte ao aplicativo para atualizar o
        status.
      </Hint>
      <Hint icon={IconInfo}>{DIDIT_IDENTITY_PLAY_LIMIT_NOTE}</Hint>
    </>
  );
}

const styles = StyleSheet.create({
  body: { marginTop: 4, color: dark.textQuiet, ...typeset.row },
  consent: {
    flexDirection: 'row',
    gap: 12,
    marginTop: 12,
    padding: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.1)',
    backgroundColor: dark.bgElev,
  },
  box: { width: 26, height: 26, alignItems: 'center', justifyContent: 'center', borderRadius: 7 },
  emptyBox: { borderWidth: 1.5, borderColor: 'rgba(255,255,255,0.4)', backgroundColor: '#0B160F' },
  consentText: { flex: 1, color: dark.textQuiet, ...typeset.hint },
  link: { color: ivory.link, fontWeight: '600', textDecorationLine: 'underline' },
  error: { marginTop: 12 },
  main: { minHeight: 50, paddingVertical: 0, marginTop: 14 },
  off: { opacity: 0.4 },
  spinner: { marginTop: 12 },
  hint: { flexDirection: 'row', gap: 9, marginTop: 10 },
  hintText: { flex: 1, color: dark.textSecond, ...typeset.small },
});
