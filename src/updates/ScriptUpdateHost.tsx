import { StyleSheet } from 'react-native';
import { EdgePressable } from '../theme/EdgePressable';
import { Text } from '../theme/Text';
import { dark } from '../theme/tokens';
import { SCRIPT_NOTICE_BOTTOM } from './model/noticePlacement';
import { FloatingNotice } from './parts/FloatingNotice';
import { useScriptUpdateOffer } from './useScriptUpdateOffer';

const AROUND = { top: 12, bottom: 12, left: 16, right: 16 };

export const ScriptUpdateButton = ({ onPress }: { onPress: () => void }) => (
  <FloatingNotice layer="scriptUpdate" bottom={SCRIPT_NOTICE_BOTTOM}>
    <EdgePressable clicks hitSlop={AROUND} style={styles.button} onPress={onPress}>
      <Text style={styles.label}>Atualizar agora</Text>
    </EdgePressable>
  </FloatingNotice>
);

/** Offers to start the app anew with the scripts that it has loaded. It never does so by itself. */
export function ScriptUpdateHost() {
  const { isVisible, start } = useScriptUpdateOffer();
  return isVisible && <ScriptUpdateButton onPress={start} />;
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
  label: { color: dark.greenInk, fontSize: 13, lineHeight: 20, fontWeight: '800' },
});
