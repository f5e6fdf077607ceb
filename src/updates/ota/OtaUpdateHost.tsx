import { StyleSheet } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { OTA_NOTICE_BOTTOM } from '../model/noticePlacement';
import { FloatingNotice } from '../parts/FloatingNotice';
import { useOtaUpdateOffer } from './useOtaUpdateOffer';

const OTA_NOTICE_HIT_SLOP = { top: 12, bottom: 12, left: 16, right: 16 };

export const OtaUpdateNotice = ({ onPress }: { onPress: () => void }) => (
  <FloatingNotice layer="otaUpdate" bottom={OTA_NOTICE_BOTTOM}>
    <EdgePressable clicks hitSlop={OTA_NOTICE_HIT_SLOP} style={styles.button} onPress={onPress}>
      <Text style={styles.label}>Atualizar agora</Text>
    </EdgePressable>
  </FloatingNotice>
);

/** Offers to start the app anew with the scripts that it has loaded. It never does so by itself. */
export function OtaUpdateHost() {
  const { isVisible, start } = useOtaUpdateOffer();
  return isVisible && <OtaUpdateNotice onPress={start} />;
}

const styles = StyleSheet.create({
  button: {
    minWidth: 44,
    minHeight: 44,
    alignSelf: 'center',
    paddingVertical: 12,
    paddingHorizontal: 20,
    borderRadius: 22,
    backgroundColor: 'rgba(28,187,61,0.94)',
  },
  label: { color: dark.greenInk, ...typeset.hint, fontWeight: '800' },
});
