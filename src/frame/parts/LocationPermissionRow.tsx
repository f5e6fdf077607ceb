import { StyleSheet, View } from 'react-native';
import { readLocationPermission, requestLocationPermission } from '../../platform/location';
import { openAppSettings } from '../../platform/openUrl';
import { toast } from '../../store/toast.store';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconTick } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, fonts, radius } from '../../theme/tokens';
import type { SettingsSectionProps } from '../settingsSections';

/** Android asks at most twice; after that only the system's own settings can grant it. */
async function askForLocation(onGranted: () => void, showsEarlierGrant: boolean): Promise<void> {
  if (await readLocationPermission()) {
    if (showsEarlierGrant) onGranted();
    return toast.info('Localização já está ativada');
  }
  if (!(await requestLocationPermission())) return openAppSettings();
  onGranted();
  toast.success('Localização ativada!');
}

interface LocationPermissionRowProps extends SettingsSectionProps {
  granted: boolean;
  onGranted: () => void;
  /** Also one that was not given here. */
  showsEarlierGrant: boolean;
}

export const LocationPermissionRow = ({
  granted,
  onGranted,
  showsEarlierGrant,
  rowStyle,
  labelStyle,
}: LocationPermissionRowProps) => (
  <View style={rowStyle}>
    <Text style={labelStyle}>Localização:</Text>
    <EdgePressable
      accessibilityLabel={granted ? 'Localização ativada' : 'Ativar localização'}
      hitSlop={6}
      style={styles.button}
      clicks
      onPress={() => askForLocation(onGranted, showsEarlierGrant).catch(() => undefined)}
    >
      {granted && <IconTick size={16} strokeWidth={3} color={colors.primary} />}
      <Text style={styles.label}>{granted ? 'Ativada' : 'Ativar'}</Text>
    </EdgePressable>
  </View>
);

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: radius.sm,
    borderWidth: 1,
    borderColor: 'rgba(28,187,61,0.3)',
    backgroundColor: 'rgba(28,187,61,0.12)',
  },
  label: { color: colors.primary, fontSize: fonts.sizes.sm, lineHeight: 18, fontWeight: '700' },
});
