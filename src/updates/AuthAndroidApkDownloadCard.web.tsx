import { StyleSheet, View } from 'react-native';
import { openUrl } from '../platform/openUrl';
import { EdgePressable } from '../theme/EdgePressable';
import { IconChevronRight, IconSmartphone } from '../theme/icons';
import { Text } from '../theme/Text';
import { dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { ANDROID_APP_PAGE } from '../utils/buildSettings';

/** Offers the app to whoever plays in the browser of an Android phone. */
export const AuthAndroidApkDownloadCard = () =>
  /android/i.test(navigator.userAgent) && (
    <EdgePressable
      clicks
      accessibilityRole="link"
      style={styles.card}
      onPress={() => void openUrl(ANDROID_APP_PAGE)}
    >
      <View style={styles.icon}>
        <IconSmartphone size={22} color={dark.greenBright} strokeWidth={2.1} />
      </View>
      <Text style={styles.title}>Baixar o app para Android</Text>
      <IconChevronRight size={18} color="#9CA3AF" strokeWidth={2.3} />
    </EdgePressable>
  );

const styles = StyleSheet.create({
  card: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 14,
    paddingLeft: 10,
    paddingRight: 14,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.14)',
    backgroundColor: dark.card,
  },
  icon: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: 'rgba(34,197,94,0.16)',
  },
  title: { flex: 1, color: dark.text, ...typeset.label, fontWeight: '700' },
});
