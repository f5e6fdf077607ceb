import { StyleSheet } from 'react-native';
import type { SettingsSectionProps } from '../frame/settingsSections';
import { openRoute, routeExists } from '../navigation/navigationRef';
import type { RouteName } from '../navigation/routes';
import { EdgePressable } from '../theme/EdgePressable';
import { IconChevronRight } from '../theme/icons';
import { Text } from '../theme/Text';

const PAGES = [
  { route: 'Terms', title: 'Termos de Uso' },
  { route: 'PrivacyPolicy', title: 'Política de Privacidade' },
  { route: 'ResponsibleGambling', title: 'Jogo Responsável' },
] as const satisfies { route: RouteName; title: string }[];

/** The ways to what the player has agreed to. */
export const LegalSettingsSection = ({ rowStyle, labelStyle }: SettingsSectionProps) =>
  PAGES.filter(({ route }) => routeExists(route)).map(({ route, title }) => (
    <EdgePressable
      key={route}
      accessibilityRole="link"
      clicks
      style={[rowStyle, styles.row]}
      onPress={() => openRoute(route)}
    >
      <Text style={labelStyle}>{title}</Text>
      <IconChevronRight size={22} />
    </EdgePressable>
  ));

const styles = StyleSheet.create({ row: { minHeight: 44 } });
