import { useEffect } from 'react';
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { BOTTOM_NAV_H } from '../../frame/bottomNavRoutes';
import { Button } from '../../theme/Button';
import { useTapGuard } from '../../theme/dialogs/useTapGuard';
import { EdgePressable } from '../../theme/EdgePressable';
import { FadingScroll } from '../../theme/FadingScroll';
import { Gradient } from '../../theme/Gradient';
import { LAYERS } from '../../theme/layers';
import { FadeIn } from '../../theme/motion/FadeIn';
import { SYSTEM_INSETS } from '../../theme/systemInsets';
import { Text } from '../../theme/Text';
import { colors, dark, ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsUpdateGuideOpen } from './updateGuide.store';

interface Step {
  title: string;
  text: string;
  picture: ImageSourcePropType;
}

const APK_GUIDE_STEPS: readonly Step[] = [
  {
    title: 'Baixe',
    text: 'Toque em Atualizar agora. O Chrome abre o arquivo.',
    picture: require('../../../assets/club/passo-baixe.png'),
  },
  {
    title: 'Espere',
    text: 'Aguarde o download terminar (aparece uma notificação)',
    picture: require('../../../assets/club/passo-espere.png'),
  },
  {
    title: 'Instale',
    text: 'Abra Pedravox-39.apk e toque em Atualizar. Se o Android pedir, toque em Configurações → Permitir desta fonte e volte.',
    picture: require('../../../assets/club/passo-instale.png'),
  },
];

interface ApkUpdateGuideScreenProps {
  /** The player has been to the download page. */
  hasDownloaded: boolean;
  /** The list of downloads does not open from here. */
  isListMissing: boolean;
  onUpdate: () => void;
  onOpenDownloads: () => void;
  onLater: () => void;
}

const Manual = () => (
  <View style={styles.manual}>
    <Text style={styles.manualTitle}>Faça assim no celular</Text>
    <Text style={styles.manualPath}>Arquivos/Meus Arquivos → Downloads → Pedravox-39.apk → Atualizar</Text>
    <Text style={styles.manualTip}>
      Se o Android pedir permissão, toque em permitir desta fonte no app que ele indicar, volte e toque em
      Atualizar.
    </Text>
  </View>
);

/** Leads through an update by hand, over the lobby; the tabs stay free. */
export function ApkUpdateGuideScreen(props: ApkUpdateGuideScreenProps) {
  useEffect(() => {
    useIsUpdateGuideOpen.setState(true, true);
    return () => useIsUpdateGuideOpen.setState(false, true);
  }, []);
  return (
    <FadeIn style={[styles.guide, useTapGuard()]}>
      <Gradient
        colors={['#0F2E1E', '#0A1C13', '#08150F']}
        locations={[0, 0.6, 1]}
        style={StyleSheet.absoluteFill}
      />
      <FadingScroll
        color="#08150F"
        contentContainerStyle={styles.content}
        bounces={false}
        overScrollMode="never"
      >
        <Text style={styles.product}>Pedravox</Text>
        <Text accessibilityRole="header" style={styles.title}>
          Atualize o Pedravox
        </Text>
        <Text style={styles.lead}>Três passos e você volta a jogar.</Text>
        <View style={styles.steps}>
          {APK_GUIDE_STEPS.map(({ title, text, picture }, index) => (
            <View key={title} style={styles.step}>
              <Image source={picture} accessible={false} style={styles.picture} />
              <View style={styles.stepTexts}>
                <Text style={styles.stepTitle}>{`${index + 1}. ${title}`}</Text>
                <Text style={styles.stepText}>{text}</Text>
              </View>
            </View>
          ))}
        </View>
        <Button title="Atualizar agora" style={styles.main} onPress={props.onUpdate} />
        <EdgePressable
          clicks
          aria-selected={props.hasDownloaded}
          style={[styles.downloads, props.hasDownloaded && styles.highlighted]}
          onPress={props.onOpenDownloads}
        >
          <Text style={[styles.downloadsText, props.hasDownloaded && styles.highlightedText]}>
            Já baixei · Abrir Downloads
          </Text>
        </EdgePressable>
        {props.isListMissing && <Manual />}
        <EdgePressable style={styles.later} onPress={props.onLater}>
          <Text style={styles.laterText}>Agora não</Text>
        </EdgePressable>
      </FadingScroll>
    </FadeIn>
  );
}

const styles = StyleSheet.create({
  guide: {
    ...StyleSheet.absoluteFill,
    zIndex: LAYERS.apkGuide,
    paddingBottom: BOTTOM_NAV_H + SYSTEM_INSETS.bottom,
  },
  content: {
    width: '100%',
    maxWidth: 440 + 48,
    alignSelf: 'center',
    paddingTop: SYSTEM_INSETS.top + 16,
    paddingBottom: 12,
    paddingHorizontal: 24,
  },
  product: { color: '#4ADE80', ...typeset.row, fontWeight: '700' },
  title: {
    color: dark.text,
    fontSize: 28,
    lineHeight: 34,
    fontWeight: '800',
    letterSpacing: -0.3,
    marginTop: 2,
  },
  lead: { color: dark.textQuiet, ...typeset.text, marginTop: 4 },
  steps: { gap: 16, marginTop: 22, marginBottom: 24 },
  step: { flexDirection: 'row', gap: 16 },
  picture: { width: 56, height: 58 },
  stepTexts: { flex: 1 },
  stepTitle: { color: dark.text, ...typeset.money, fontWeight: '800' },
  stepText: { color: dark.textQuiet, ...typeset.note },
  main: { minHeight: 50 },
  downloads: {
    minHeight: 46,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 16,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.borderHi,
  },
  downloadsText: { color: colors.textSecondary, ...typeset.label, fontWeight: '600', textAlign: 'center' },
  highlighted: { borderWidth: 2, borderColor: '#F59E0B', backgroundColor: 'rgba(245,158,11,0.16)' },
  highlightedText: { color: '#FDE3A7', fontWeight: '700' },
  manual: {
    marginTop: 14,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.12)',
    backgroundColor: 'rgba(3,14,8,0.55)',
  },
  manualTitle: { color: dark.text, ...typeset.label, fontWeight: '800' },
  manualPath: { color: dark.text, ...typeset.note, fontWeight: '700', marginTop: 4 },
  manualTip: { color: dark.textSecond, ...typeset.hint, marginTop: 6 },
  later: { height: 44, alignItems: 'center', justifyContent: 'center', marginTop: 8 },
  laterText: { color: ivory.link, ...typeset.row, fontWeight: '600' },
});
