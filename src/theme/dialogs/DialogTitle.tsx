import { createContext, use, type ComponentProps } from 'react';
import { Text } from '../Text';

/** Filled by the `BlurModal` around the title. */
export const DialogTitleId = createContext<string | undefined>(undefined);

export const mainButtonId = (titleId: string) => `${titleId}main`;

/** The heading that tells a screen reader which dialog has opened. */
export const DialogTitle = (text: ComponentProps<typeof Text>) => (
  <Text {...text} id={use(DialogTitleId)} accessibilityRole="header" />
);
