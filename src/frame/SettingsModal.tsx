import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { readLocationPermission } from '../platform/location';
import { useSettingsStore } from '../store/settings.store';
import { GradientToggle } from '../theme/fields/GradientToggle';
import { Text } from '../theme/Text';
import { LocationPermissionRow } from './parts/LocationPermissionRow';
import { SETTINGS_ROW, SettingsDialog } from './SettingsDialog';
import { settingsSections, type SettingsSectionName } from './settingsSections';

/** The profile's menu leads to the others. */
const PROFILE_SECTIONS: SettingsSectionName[] = ['music', 'notifications'];

const { setShowTilePlacementFx, loadFromStorage } = useSettingsStore.getState();

interface SettingsModalProps {
  visible: boolean;
  onClose: () => void;
  /** The profile's own: it also shows whether the device lets the app know the location. */
  ofProfile?: boolean;
}

export function SettingsModal({ visible, onClose, ofProfile = false }: SettingsModalProps) {
  const showTilePlacementFx = useSettingsStore((state) => state.showTilePlacementFx);
  // Held here, for the rows go away with every closing.
  const [locationGranted, setLocationGranted] = useState(false);
  useEffect(() => void loadFromStorage(), []);
  useEffect(() => {
    if (ofProfile) readLocationPermission().then(setLocationGranted, () => undefined);
  }, [ofProfile]);

  return (
    <SettingsDialog visible={visible} onClose={onClose}>
      <View style={SETTINGS_ROW.rowStyle}>
        <Text style={SETTINGS_ROW.labelStyle}>Mostrar efeitos de colocação:</Text>
        <GradientToggle
          accessibilityLabel="Mostrar efeitos de colocação"
          value={showTilePlacementFx}
          onValueChange={setShowTilePlacementFx}
        />
      </View>
      {settingsSections(ofProfile ? PROFILE_SECTIONS : undefined).map(({ name, Section }) => (
        <Section key={name} {...SETTINGS_ROW} />
      ))}
      <LocationPermissionRow
        {...SETTINGS_ROW}
        granted={locationGranted}
        showsEarlierGrant={ofProfile}
        onGranted={() => setLocationGranted(true)}
      />
    </SettingsDialog>
  );
}
