import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useSettingsStore } from '../store/settings.store';
import { GradientToggle } from '../theme/fields/GradientToggle';
import { Text } from '../theme/Text';
import { LocationPermissionRow } from './parts/LocationPermissionRow';
import { SETTINGS_ROW, SettingsDialog } from './SettingsDialog';
import { settingsSections } from './settingsSections';

const { setShowTilePlacementFx, loadFromStorage } = useSettingsStore.getState();

interface SettingsModalProps {
  visible: boolean;
  onClose: () => void;
}

export function SettingsModal({ visible, onClose }: SettingsModalProps) {
  const showTilePlacementFx = useSettingsStore((state) => state.showTilePlacementFx);
  // Held here, for the rows go away with every closing.
  const [locationGranted, setLocationGranted] = useState(false);
  useEffect(() => void loadFromStorage(), []);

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
      {settingsSections().map(({ name, Section }) => (
        <Section key={name} {...SETTINGS_ROW} />
      ))}
      <LocationPermissionRow
        {...SETTINGS_ROW}
        granted={locationGranted}
        onGranted={() => setLocationGranted(true)}
      />
    </SettingsDialog>
  );
}
