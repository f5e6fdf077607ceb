import { use, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { joinLastWords } from '../../utils/joinLastWords';
import { Button } from '../Button';
import { EdgePressable } from '../EdgePressable';
import { FadingScroll } from '../FadingScroll';
import { Text } from '../Text';
import { colors, dark, ivory } from '../tokens';
import { typeset } from '../typeset';
import { useIsLowWindow } from '../useIsLowWindow';
import { DialogSurface } from './DialogSurface';
import { DialogText, DialogTitle, DialogTitleId, mainButtonId } from './DialogTitle';

interface DialogAction {
  title: string;
  accessibilityLabel?: string;
  onPress: () => void;
  loading?: boolean;
  busy?: boolean;
  disabled?: boolean;
  /** Makes no click. */
  silent?: boolean;
}

interface DialogLink extends Pick<DialogAction, 'title' | 'busy' | 'onPress'> {
  /** Takes nothing away. */
  isHarmless?: boolean;
  after?: ReactNode;
}

interface DialogCardProps {
  /** A picture over the whole width; the texts under it are centred. */
  head?: ReactNode;
  isCentred?: boolean;
  /** Small, above the title. */
  badge?: ReactNode;
  title: string;
  text?: string;
  /** Stays above the buttons, or beside them: what they are about, such as a price. */
  above?: ReactNode;
  /** The main button; a dangerous one is red, and a short one takes only the end of its line. */
  main?: DialogAction & { variant?: 'primary' | 'danger' | 'quiet'; isShort?: boolean };
  second?: DialogAction;
  /** The buttons share a row, which leaves more room above a keyboard. */
  isTypedIn?: boolean;
  /** Rare ways out, as lines of text below the buttons. */
  links?: readonly DialogLink[];
  style?: StyleProp<ViewStyle>;
  /** Between the text and the buttons: a `FactsList`, fields, pictures. */
  children?: ReactNode;
}

type DialogActionsProps = Pick<DialogCardProps, 'above' | 'main' | 'second' | 'isTypedIn'> & {
  isAfterText: boolean;
};

/** The keys start at the main button, unless it is a dangerous one. */
function DialogActions({ above, main, second, isTypedIn, isAfterText }: DialogActionsProps) {
  const titleId = use(DialogTitleId);
  const isLow = useIsLowWindow();
  const isInRow = isLow || isTypedIn;
  const isStart = titleId && main?.variant !== 'danger';
  const place = isInRow && (isLow && above ? styles.quarter : styles.half);
  const buttons = (
    <View style={[styles.actions, isInRow && styles.actionsInRow]}>
      {main && (
        <Button
          {...main}
          id={isStart ? mainButtonId(titleId) : undefined}
          style={[styles.main, main.isShort ? styles.short : place]}
        />
      )}
      {second && <Button variant="quiet" {...second} style={place} />}
    </View>
  );
  return (
    <View style={[styles.foot, isAfterText && styles.footAfterText, isLow && styles.footInRow]}>
      {above && <View style={isLow && styles.beside}>{above}</View>}
      {(main || second) && <View style={isLow && styles.beside}>{buttons}</View>}
    </View>
  );
}

/** Stands in the middle of a `BlurModal`. What does not fit scrolls; the buttons stay. */
export const DialogCard = ({
  head,
  isCentred = Boolean(head),
  badge,
  title,
  text,
  above,
  main,
  second,
  isTypedIn,
  links,
  style,
  children,
}: DialogCardProps) => (
  <DialogSurface style={style}>
    <FadingScroll color={dark.card} contentContainerStyle={styles.content} alwaysBounceVertical={false}>
      {head && <View style={styles.head}>{head}</View>}
      {badge && <View style={styles.badge}>{badge}</View>}
      <DialogTitle style={[styles.title, isCentred && styles.centred]}>{title}</DialogTitle>
      {text ? (
        <DialogText style={[styles.text, isCentred && styles.centred]}>{joinLastWords(text)}</DialogText>
      ) : null}
      {children ? <View style={styles.children}>{children}</View> : null}
    </FadingScroll>
    {(above || main || second) && (
      <DialogActions {...{ above, main, second, isTypedIn }} isAfterText={!children} />
    )}
    {links && (
      <View style={styles.links}>
        {links.map(({ title: linkTitle, isHarmless = false, after, ...press }) => (
          <EdgePressable key={linkTitle} clicks style={styles.link} {...press}>
            <Text style={[styles.linkText, isHarmless && styles.harmlessText]}>{linkTitle}</Text>
            {after}
          </EdgePressable>
        ))}
      </View>
    )}
  </DialogSurface>
);

const styles = StyleSheet.create({
  content: { padding: 20, paddingBottom: 0 },
  head: { margin: -20, marginBottom: 20 },
  badge: { alignSelf: 'flex-start', marginBottom: 6 },
  centred: { textAlign: 'center' },
  title: { color: colors.textPrimary, ...typeset.title },
  text: { color: dark.textMid, ...typeset.text, marginTop: 8 },
  children: { marginTop: 16 },
  foot: { gap: 18, padding: 20, paddingTop: 16 },
  footAfterText: { paddingTop: 20 },
  footInRow: { flexDirection: 'row', alignItems: 'center', gap: 13 },
  beside: { flex: 1 },
  actions: { gap: 13 },
  // The main button comes first, and stands at the right.
  actionsInRow: { flexDirection: 'row-reverse' },
  // On a narrow phone a long title needs the room.
  main: { minHeight: 50, paddingHorizontal: 12 },
  short: { alignSelf: 'flex-end', minWidth: 96, minHeight: 46, marginLeft: 'auto' },
  // Its text stands as far from the buttons as they stand apart.
  links: { marginTop: -19, marginBottom: 8 },
  link: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    paddingHorizontal: 20,
  },
  linkText: { flexShrink: 1, color: colors.error, ...typeset.row, fontWeight: '600', textAlign: 'center' },
  harmlessText: { color: ivory.link },
  half: { flex: 1, paddingHorizontal: 12 },
  // Beside a price: the longer label takes more of the room.
  quarter: { flexGrow: 1, flexShrink: 1, paddingHorizontal: 12 },
});
