import { StyleSheet, View } from 'react-native';
import { useSettingsStore } from '../store/settings.store';
import { GradientToggle } from '../theme/fields/GradientToggle';
import { Text } from '../theme/Text';
import { colors } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { VolumeSlider } from './parts/VolumeSlider';
import type { SettingsSectionProps } from './settingsSections';

const { setMusicOn, setMusicVolume } = useSettingsStore.getState();

export function MusicSettingsSection({ rowStyle, labelStyle }: SettingsSectionProps) {
  const musicOn = useSettingsStore((settings) => settings.musicOn);
  const musicVolume = useSettingsStore((settings) => settings.musicVolume);
  return (
    <>
      <View style={rowStyle}>
        <Text style={labelStyle}>Música:</Text>
        <GradientToggle
          kind="music"
          accessibilityLabel="Música"
          pressableTestID="settings-music-toggle"
          value={musicOn}
          onValueChange={setMusicOn}
        />
      </View>
      {musicOn && (
        <View style={styles.volume}>
          <Text style={styles.label}>Volume da música</Text>
          <VolumeSlider
            accessibilityLabel="Volume da música"
            value={musicVolume}
            onChange={(volume) => void setMusicVolume(volume)}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  volume: { paddingTop: 2 },
  label: { color: colors.textSecondary, ...typeset.row, fontWeight: '600' },
});
