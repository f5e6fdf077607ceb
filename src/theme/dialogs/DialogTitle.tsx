import { createContext, use, type ComponentProps } from 'react';
import { Text } from '../Text';

/** Filled by the `BlurModal` around the title. */
export const DialogTitleId = createContext<string | undefined>(undefined);

export const mainButtonId = (titleId: string) => `${titleId}main`;

export const dialogTextId = (titleId: string) => `${titleId}text`;

/** The heading that tells a screen reader which dialog has opened. */
export const DialogTitle = (text: ComponentProps<typeof Text>) => (
  <Text {...text} id={use(DialogTitleId)} accessibilityRole="header" />
);

/** Is read out after the heading, even where the keys start at the button below. */
export function DialogText(text: ComponentProps<typeof Text>) {
  const titleId = use(DialogTitleId);
  return <Text {...text} id={titleId && dialogTextId(titleId)} />;
}
