import Mail from 'lucide-react-native/icons/mail';
import { StyleSheet, View } from 'react-native';
import { FIELD_ICON_COLOR } from '../../theme/fields/fieldLook';
import { FIELD_FONT_SIZE } from '../../theme/fields/usePlaceholderSize';
import { Icon } from '../../theme/icons';
import { TextInput } from '../../theme/Text';
import { dark, radius } from '../../theme/tokens';

/** Only shown, yet an input: password managers file the new password under it. */
export const AccountEmail = ({ email }: { email: string }) => (
  <View style={styles.row}>
    <Icon icon={Mail} size={20} color={FIELD_ICON_COLOR} />
    <TextInput
      accessibilityLabel="E-mail da conta"
      value={email}
      readOnly
      autoComplete="username"
      style={styles.text}
    />
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 52,
    paddingHorizontal: 14,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
  text: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingVertical: 0,
    color: dark.textQuiet,
    fontSize: FIELD_FONT_SIZE,
  },
});
