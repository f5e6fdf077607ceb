import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlurModal } from '../theme/dialogs/BlurModal';
import { DialogTitle } from '../theme/dialogs/DialogTitle';
import { EdgePressable } from '../theme/EdgePressable';
import { sfx } from '../theme/sound/sfx';
import { Text } from '../theme/Text';
import { colors, dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import {
  buildAndroidBrowserIntentUrl,
  buildIosSafariUrl,
  detectInAppBrowserWebPlatform,
  dismissInAppBrowserPrompt,
  inAppBrowserManualHint,
  isInAppBrowser,
  isInAppBrowserPromptDismissed,
  openIosSafariAndWatchFocus,
} from './model/inAppBrowser';

const HAND_OVER = { ios: buildIosSafariUrl, android: buildAndroidBrowserIntentUrl, unknown: null };

/** What to tap stands in quotes or is a sign; both are easier to find in bold. */
const EMPHASIS = /('[^']+'|•••|⋮)/;

const ManualHint = ({ text }: { text: string }) => (
  <Text style={styles.hint}>
    {text.split(EMPHASIS).map((part, index) =>
      EMPHASIS.test(part) ? (
        <Text key={index} style={styles.emphasis}>
          {part}
        </Text>
      ) : (
        part
      ),
    )}
  </Text>
);

/** On the first visit inside a social app's own browser, leads over to the player's real one. */
export function InAppBrowserPopup() {
  const [isOpen, setIsOpen] = useState(() => isInAppBrowser() && !isInAppBrowserPromptDismissed());
  const [hasFailed, setHasFailed] = useState(false);
  const platform = detectInAppBrowserWebPlatform(navigator.userAgent);
  const handOverAddress = HAND_OVER[platform]?.(window.location);

  const stayHere = () => {
    dismissInAppBrowserPrompt();
    setIsOpen(false);
  };
  const openBrowser = async (address: string) => {
    sfx.buttonClick();
    setHasFailed(!(await openIosSafariAndWatchFocus(address)));
  };

  return (
    <BlurModal visible={isOpen} onRequestClose={stayHere}>
      <View style={styles.layer}>
        <View style={styles.card}>
          <DialogTitle style={styles.title}>Abra no seu navegador</DialogTitle>
          <Text style={styles.text}>
            Você abriu o Pedravox dentro de outro app. Por aqui, o login e os avisos podem falhar.
          </Text>
          {handOverAddress && (
            <EdgePressable
              accessibilityLabel="Abrir no navegador"
              style={styles.open}
              onPress={() => openBrowser(handOverAddress)}
            >
              <Text style={styles.openLabel}>Abrir no navegador</Text>
            </EdgePressable>
          )}
          {hasFailed && (
            <Text role="alert" style={styles.warning}>
              Não deu para abrir daqui. Abra pelo menu:
            </Text>
          )}
          {(hasFailed || !handOverAddress) && <ManualHint text={inAppBrowserManualHint(platform)} />}
          <EdgePressable accessibilityLabel="Continuar aqui" style={styles.stay} clicks onPress={stayHere}>
            <Text style={styles.stayLabel}>Continuar aqui</Text>
          </EdgePressable>
        </View>
      </View>
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, justifyContent: 'center', alignItems: 'center', padding: 24 },
  card: {
    width: '100%',
    maxWidth: 440,
    padding: 20,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.08)',
    backgroundColor: 'rgba(18, 24, 26, 0.96)',
  },
  title: { ...typeset.title, color: colors.textPrimary, textAlign: 'center' },
  text: {
    marginTop: 8,
    ...typeset.note,
    color: 'rgba(255,255,255,0.75)',
    textAlign: 'center',
  },
  open: {
    height: 50,
    marginTop: 16,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#BBFF00',
  },
  openLabel: { ...typeset.label, fontWeight: '700', color: dark.greenInk },
  warning: {
    marginTop: 14,
    ...typeset.hint,
    fontWeight: '700',
    color: colors.warning,
    textAlign: 'center',
  },
  hint: { marginTop: 6, ...typeset.small, color: 'rgba(255,255,255,0.55)', textAlign: 'center' },
  emphasis: { fontWeight: '700', color: colors.textPrimary },
  stay: { height: 44, marginTop: 8, alignItems: 'center', justifyContent: 'center' },
  stayLabel: { ...typeset.note, fontWeight: '600', color: 'rgba(255,255,255,0.75)' },
});
