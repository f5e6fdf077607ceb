import LifeBuoy from 'lucide-react-native/icons/life-buoy';
import { StyleSheet, View } from 'react-native';
import { openUrl } from '../../platform/openUrl';
import { EdgePressable } from '../../theme/EdgePressable';
import { FIELD_ICON_COLOR } from '../../theme/fields/fieldLook';
import {
  Icon,
  IconAlert,
  IconBrain,
  IconChevronRight,
  IconGlobe,
  IconMessage,
  IconPhone,
  type NamedIcon,
} from '../../theme/icons';
import { RowGroup } from '../../theme/RowGroup';
import { Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { HELP_SITES } from '../../utils/buildSettings';
import { ProtectionCard, ProtectionSection } from './ProtectionSection';

const SIGNS = [
  'Jogar além do que pode pagar',
  'Tentar recuperar perdas ("caçar o prejuízo")',
  'Mentir para familiares sobre quanto joga',
  'Negligenciar trabalho ou estudos por causa do jogo',
  'Sentir-se irritado ou ansioso quando não pode jogar',
  'Usar o jogo como fuga de problemas emocionais',
  'Pedir dinheiro emprestado para jogar',
];

export const WarningSigns = () => (
  <ProtectionSection icon={IconAlert} title="Sinais de alerta">
    <ProtectionCard>
      <Text style={styles.lead}>Se você se identifica com algum destes comportamentos, procure ajuda:</Text>
      {SIGNS.map((sign) => (
        <View key={sign} style={styles.sign}>
          <IconAlert size={16} color={colors.warning} strokeWidth={2.1} style={styles.signIcon} />
          <Text style={styles.signText}>{sign}</Text>
        </View>
      ))}
    </ProtectionCard>
  </ProtectionSection>
);

interface Help {
  icon: NamedIcon;
  name: string;
  description: string;
  url: string;
  /** Somebody answers at once. */
  call?: string;
}

const HELP: readonly Help[] = [
  {
    icon: IconPhone,
    name: 'CVV — Centro de Valorização da Vida',
    description: 'Apoio emocional e prevenção ao suicídio',
    call: 'Ligar: 188',
    url: 'tel:188',
  },
  {
    icon: IconBrain,
    name: 'Jogo Patológico — ABP',
    description: 'Associação Brasileira de Psiquiatria — tratamento especializado',
    url: HELP_SITES.psychiatry,
  },
  {
    icon: IconMessage,
    name: 'Jogadores Anônimos',
    description: 'Grupos de apoio para jogo compulsivo',
    url: HELP_SITES.supportGroups,
  },
  {
    icon: IconGlobe,
    name: 'CGAP — Clínica de Jogos Patológicos',
    description: 'IPq-FMUSP — referência nacional em tratamento',
    url: HELP_SITES.clinic,
  },
];

export const HelpResources = () => (
  <ProtectionSection icon={LifeBuoy} title="Precisa de ajuda?" text="Recursos gratuitos de apoio no Brasil:">
    <RowGroup>
      {HELP.map(({ icon, name, description, url, call }) => (
        <EdgePressable
          key={name}
          accessibilityRole="link"
          style={styles.help}
          clicks
          onPress={() => openUrl(url).catch(() => undefined)}
        >
          <Icon icon={icon} size={22} color={FIELD_ICON_COLOR} strokeWidth={2} />
          <View style={styles.helpTexts}>
            <Text style={styles.helpName}>{name}</Text>
            <Text style={styles.helpDescription}>{description}</Text>
            <Text style={[styles.helpAction, call !== undefined && styles.helpCall]}>
              {call ?? 'Visitar site'}
            </Text>
          </View>
          <IconChevronRight size={18} color="rgba(255,255,255,0.7)" strokeWidth={2.2} />
        </EdgePressable>
      ))}
    </RowGroup>
  </ProtectionSection>
);

const styles = StyleSheet.create({
  lead: { color: colors.textPrimary, ...typeset.note, fontWeight: '600' },
  sign: { flexDirection: 'row', gap: 10 },
  signIcon: { marginTop: 2 },
  signText: { flex: 1, color: dark.textQuiet, ...typeset.note },
  help: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingLeft: 14,
    paddingRight: 12,
    borderTopWidth: 1,
    borderTopColor: dark.divider,
    // Inside, for the card would cut off the ring around a focused row.
    outlineOffset: -2,
  },
  helpTexts: { flex: 1, minWidth: 0 },
  helpName: { color: colors.textPrimary, ...typeset.row, fontWeight: '700' },
  helpDescription: { color: dark.textSecond, ...typeset.small },
  helpAction: { marginTop: 3, color: ivory.link, ...typeset.note, fontWeight: '600' },
  helpCall: { color: colors.textPrimary, ...typeset.money, fontWeight: '800' },
});
