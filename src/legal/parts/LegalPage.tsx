import type { ReactNode, Ref } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { useBottomNavContentInset } from '../../frame/useBottomNavContentInset';
import { useGoBack } from '../../navigation/useGoBack';
import { isSignedIn } from '../../store/auth.store';
import { BackBar } from '../../theme/BackBar';
import { EndFade } from '../../theme/EndFade';
import { desktopColumn, SCROLLED_BY_KEYS, screenColumnStyle, screenScrollStyle } from '../../theme/layout';
import { NightGround } from '../../theme/NightGround';
import { GrowingTexts } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import type { useMoreBelow } from '../../theme/useMoreBelow';

interface LegalPageProps {
  ref?: Ref<ScrollView>;
  title: string;
  scroll: ReturnType<typeof useMoreBelow>;
  /** Stays below the text. */
  footer?: ReactNode;
  children: ReactNode;
}

/** A long text behind another screen. */
export function LegalPage({ ref, title, scroll, footer, children }: LegalPageProps) {
  const goBack = useGoBack(isSignedIn() ? 'Main' : 'Login');
  const paddingBottom = useBottomNavContentInset(24);
  return (
    <NightGround>
      <BackBar title={title} onBack={goBack} />
      <KeyboardAvoidingView style={screenColumnStyle} behavior="padding">
        <View style={screenColumnStyle}>
          <ScrollView
            {...SCROLLED_BY_KEYS}
            ref={ref}
            {...scroll.followers}
            style={screenScrollStyle}
            contentContainerStyle={[desktopColumn, styles.column, { paddingBottom }]}
            keyboardShouldPersistTaps="handled"
          >
            <GrowingTexts value>{children}</GrowingTexts>
          </ScrollView>
          {scroll.isMoreBelow && <EndFade colors={[`${dark.bg}00`, dark.bg]} height={44} />}
        </View>
        {footer}
      </KeyboardAvoidingView>
    </NightGround>
  );
}

const styles = StyleSheet.create({ column: { paddingTop: 16, paddingHorizontal: 24 } });
