import type { ReactNode } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, type RefreshControlProps } from 'react-native';
import { useGoBack } from '../navigation/useGoBack';
import { BackBar } from './BackBar';
import { desktopColumn, screenColumnStyle } from './layout';
import { NightGround } from './NightGround';

interface ScrollPageProps {
  title: string;
  /** Else the way back leads to the screen below. */
  onBack?: () => void;
  /** Between the parts of the page. */
  gap?: number;
  /** Room below the last part, where something covers the end of the page. */
  endInset?: number;
  refreshControl?: React.ReactElement<RefreshControlProps>;
  children: ReactNode;
}

/** A screen behind another one: a bar that leads back, and a column that scrolls above the keyboard. */
export const ScrollPage = ({
  title,
  onBack,
  gap = 12,
  endInset = 16,
  refreshControl,
  children,
}: ScrollPageProps) => {
  const goBack = useGoBack();
  return (
    <NightGround>
      <BackBar title={title} onBack={onBack ?? goBack} />
      <KeyboardAvoidingView style={screenColumnStyle} behavior="padding">
        <ScrollView
          // Each title is a page of its own and starts at its top.
          key={title}
          style={screenColumnStyle}
          contentContainerStyle={[desktopColumn, styles.column, { gap, paddingBottom: endInset }]}
          keyboardShouldPersistTaps="handled"
          refreshControl={refreshControl}
        >
          {children}
        </ScrollView>
      </KeyboardAvoidingView>
    </NightGround>
  );
};

const styles = StyleSheet.create({ column: { paddingTop: 16, paddingHorizontal: 12 } });
