import Shield from 'lucide-react-native/icons/shield';
import UserCog from 'lucide-react-native/icons/user-cog';
import { StyleSheet, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconChevronLeft, IconLogOut, IconSettings, type NamedIcon } from '../../theme/icons';
import { desktopColumn } from '../../theme/layout';
import { sfx } from '../../theme/sound/sfx';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useTopBarHeight } from './useTopBarHeight';

const BELOW_TOP_BAR = 8;

interface MenuEntryProps {
  label: string;
  Icon: NamedIcon;
  onPress: () => void;
}

const MenuEntry = ({ label, Icon, onPress }: MenuEntryProps) => (
  <EdgePressable
    accessibilityRole="menuitem"
    accessibilityLabel={label}
    style={styles.entry}
    onPress={onPress}
  >
    <Icon size={19} color={dark.text} />
    <Text style={styles.label}>{label}</Text>
  </EdgePressable>
);

/** What an excluded player still needs of the rooms behind the profile. */
const EXCLUDED_ENTRIES = [
  { label: 'Jogo Responsável', Icon: Shield, route: 'ResponsibleGambling' },
  { label: 'Conta e segurança', Icon: UserCog, route: 'AccountSecurity' },
] as const;

interface TopBarMenuProps {
  visible: boolean;
  exitVariant: 'logout' | 'back';
  isExcluded: boolean;
  onClose: () => void;
  onSettings?: () => void;
  onExit?: () => void;
}

export function TopBarMenu(props: TopBarMenuProps) {
  const { visible, exitVariant, isExcluded, onClose, onSettings, onExit } = props;
  const choose = (action?: () => void) => () => {
    sfx.buttonClick();
    onClose();
    action?.();
  };

  return (
    <BlurModal aria-label="Menu" visible={visible} shade={0.55} onRequestClose={onClose}>
      <View style={[desktopColumn, styles.column, { paddingTop: useTopBarHeight() + BELOW_TOP_BAR }]}>
        <View accessibilityRole="menu" style={styles.menu}>
          <MenuEntry label="Configurações" Icon={IconSettings} onPress={choose(onSettings)} />
          {isExcluded &&
            EXCLUDED_ENTRIES.map(({ route, ...entry }) => (
              <MenuEntry key={route} {...entry} onPress={choose(() => openRoute(route))} />
            ))}
          <View style={styles.divider} />
          {exitVariant === 'back' ? (
            <MenuEntry label="Voltar" Icon={IconChevronLeft} onPress={choose(onExit)} />
          ) : (
            <MenuEntry label="Sair" Icon={IconLogOut} onPress={choose(onExit)} />
          )}
        </View>
      </View>
      <DialogBackdrop accessibilityLabel="Fechar menu" onPress={onClose} />
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'flex-end', paddingRight: 12, pointerEvents: 'box-none' },
  menu: {
    minWidth: 210,
    paddingVertical: 6,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: dark.cardHi,
  },
  entry: { height: 48, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  label: { color: dark.text, ...typeset.row, fontWeight: '700' },
  divider: { height: 1, marginHorizontal: 10, backgroundColor: dark.divider },
});
