import { useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Text } from '../theme/Text';
import { useMoreBelow } from '../theme/useMoreBelow';
import { PRIVACY_EMAIL } from '../utils/buildSettings';
import { PRIVACY_SECTIONS } from './model/privacySections';
import { DataRightsSection } from './dataRights/DataRightsSection';
import { legalNoteStyle } from './parts/legalNoteStyle';
import { LegalPage } from './parts/LegalPage';
import { LegalSections } from './parts/LegalSections';

/** What happens to the players' data, and what they can do about it. */
export function PrivacyPolicyScreen() {
  const text = useRef<ScrollView>(null);
  return (
    <LegalPage ref={text} title="Política de Privacidade" scroll={useMoreBelow()}>
      <Text style={legalNoteStyle}>Última atualização: 24 de março de 2026</Text>
      <LegalSections sections={PRIVACY_SECTIONS} />
      <DataRightsSection onCodeShown={() => text.current?.scrollToEnd()} />
      <Text style={styles.contact}>{PRIVACY_EMAIL}</Text>
    </LegalPage>
  );
}

const styles = StyleSheet.create({
  contact: { ...legalNoteStyle, marginTop: 24, textAlign: 'center' },
});
