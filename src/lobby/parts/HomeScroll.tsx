import { useState, type RefObject } from 'react';
import { ScrollView, type ScrollViewProps, type View } from 'react-native';
import { useTapGuard } from '../../theme/dialogs/useTapGuard';
import { screenColumnStyle } from '../../theme/layout';

interface HomeScrollProps extends ScrollViewProps {
  tables: RefObject<View | null>;
}

/**
 * What stands above the tables comes when it comes. A finger that was on its way as they moved meant another one: for a
 * moment nothing here takes a touch.
 */
export function HomeScroll({ tables, contentContainerStyle, ...scroll }: HomeScrollProps) {
  const [top, setTop] = useState(0);
  const tapGuard = useTapGuard(String(top));
  const lookAgain = () => tables.current?.measureInWindow((_x, y) => setTop(Math.round(y)));
  return (
    <ScrollView
      {...scroll}
      style={screenColumnStyle}
      contentContainerStyle={[contentContainerStyle, tapGuard]}
      showsVerticalScrollIndicator={false}
      onLayout={lookAgain}
      onContentSizeChange={lookAgain}
    />
  );
}
