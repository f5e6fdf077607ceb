import { useRoute, type RouteProp } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openSupportEmail } from '../accounts/kycSupport';
import { storeConsent } from '../lobby/consent';
import { lobby, setLobby } from '../lobby/lobby.store';
import type { RouteParams } from '../navigation/routes';
import { useGoBack } from '../navigation/useGoBack';
import { openUrl } from '../platform/openUrl';
import { Button } from '../theme/Button';
import { DESKTOP_MAX_W } from '../theme/layout';
import { Text } from '../theme/Text';
import { TextLink } from '../theme/TextLink';
import { colors, dark, ivory, spacing } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { useMoreBelow } from '../theme/useMoreBelow';
import { SITE_ORIGIN, SUPPORT_EMAIL } from '../utils/buildSettings';
import { TERMS_SECTIONS } from './model/termsSections';
import { legalNoteStyle } from './parts/legalNoteStyle';
import { LegalPage } from './parts/LegalPage';
import { LegalSections } from './parts/LegalSections';

const FULL_TERMS_URL = `${SITE_ORIGIN}/termos-de-uso/`;

/** Less than this below the window counts as read. */
const END_MARGIN = 40;

/** Without a consent that was stored, the next choice of a table leads here again. */
async function giveConsent(): Promise<void> {
  try {
    await storeConsent();
  } catch {
    return;
  }
  // The lobby's own question may be waiting for the same answer.
  setLobby({ consentRequests: lobby().consentRequests + 1 });
}

const SupportAddress = () => (
  <TextLink style={styles.link} onPress={() => void openSupportEmail(SUPPORT_EMAIL)}>
    {SUPPORT_EMAIL}
  </TextLink>
);

/** The terms in short; who has yet to accept them can do so at their end. */
export function TermsScreen() {
  const asksForConsent = useRoute<RouteProp<RouteParams, 'Terms'>>().params?.showAccept === true;
  const goBack = useGoBack();
  const scroll = useMoreBelow(END_MARGIN);
  const [hasReachedEnd, setHasReachedEnd] = useState(false);
  if (!hasReachedEnd && scroll.isMoreBelow === false) setHasReachedEnd(true);

  const accept = async () => {
    await giveConsent();
    goBack();
  };

  const acceptBar = (
    <View style={styles.bar}>
      {!hasReachedEnd && <Text style={styles.hint}>Role até o final para aceitar</Text>}
      <Button
        title="Li e aceito os Termos de Uso"
        disabled={!hasReachedEnd}
        style={styles.accept}
        onPress={() => void accept()}
      />
    </View>
  );

  return (
    <LegalPage title="Termos de Uso" scroll={scroll} footer={asksForConsent && acceptBar}>
      <Text style={styles.contact}>
        Dúvidas: <SupportAddress />
      </Text>
      <Text style={styles.date}>Última atualização: 29 de outubro de 2026</Text>
      <View style={styles.summary}>
        <Text style={styles.summaryText}>
          Este é um resumo. A versão completa dos Termos de Uso está em{' '}
          <TextLink style={styles.link} onPress={() => void openUrl(FULL_TERMS_URL).catch(() => undefined)}>
            {FULL_TERMS_URL.replace('https://', '')}
          </TextLink>{' '}
          e prevalece em caso de dúvida.
        </Text>
      </View>
      <LegalSections sections={TERMS_SECTIONS} />
      <Text style={styles.end}>
        Dúvidas: <SupportAddress />
      </Text>
    </LegalPage>
  );
}

const styles = StyleSheet.create({
  contact: {
    marginBottom: 2,
    color: colors.textPrimary,
    ...typeset.note,
    fontWeight: '700',
    textAlign: 'center',
  },
  date: { ...legalNoteStyle, textAlign: 'center' },
  summary: {
    marginTop: 14,
    marginBottom: 4,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  summaryText: { color: dark.textQuiet, ...typeset.note },
  link: { color: ivory.link, fontWeight: '600', textDecorationLine: 'underline' },
  end: { ...legalNoteStyle, marginTop: 24, textAlign: 'center' },
  bar: {
    paddingTop: 12,
    paddingBottom: 19,
    paddingHorizontal: spacing.xl,
    borderTopWidth: 1,
    borderTopColor: dark.divider,
    backgroundColor: dark.bgElev,
  },
  hint: { ...legalNoteStyle, marginBottom: 10, textAlign: 'center' },
  accept: {
    width: '100%',
    maxWidth: DESKTOP_MAX_W - 2 * spacing.xl,
    minHeight: 50,
    alignSelf: 'center',
  },
});
