import { createContext, use, type ComponentPropsWithRef } from 'react';
import { Platform, StyleSheet, Text as PlatformText, TextInput as PlatformTextInput } from 'react-native';
import { followPageSize } from './followPageSize';

/** Texts inside follow the size that the player reads at. Elsewhere a layout holds at every size of the system. */
export const GrowingTexts = createContext(false);

export const MAX_TEXT_GROWTH = 1.4;

const fixedSize = { allowFontScaling: false, maxFontSizeMultiplier: 1 };
const growingSize = { allowFontScaling: true, maxFontSizeMultiplier: MAX_TEXT_GROWTH };

function useTextSize<Props extends ComponentPropsWithRef<typeof PlatformTextInput | typeof PlatformText>>(
  props: Props,
): Props {
  const text = { ...(use(GrowingTexts) ? growingSize : fixedSize), ...props };
  return { ...text, style: [styles.face, followPageSize(text)] };
}

export const Text = (props: ComponentPropsWithRef<typeof PlatformText>) => (
  <PlatformText {...useTextSize(props)} />
);

export const TextInput = (props: ComponentPropsWithRef<typeof PlatformTextInput>) => (
  <PlatformTextInput {...useTextSize(props)} />
);

/** A browser may have to wait for the font, and would take one with serifs meanwhile. */
const FONT = Platform.OS === 'web' ? 'Inter, system-ui, sans-serif' : 'Inter';

const styles = StyleSheet.create({ face: { fontFamily: FONT } });
