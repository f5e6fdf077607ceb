import { LinearGradient, type LinearGradientProps } from 'expo-linear-gradient';
import type { ComponentType } from 'react';
import type { ViewProps } from 'react-native';

interface Corner {
  x: number;
  y: number;
}

export interface GradientProps extends ViewProps, Pick<LinearGradientProps, 'colors' | 'locations'> {
  /** Shares of the view. Without them the colours run downwards. */
  start?: Corner;
  end?: Corner;
}

export const Gradient = LinearGradient as ComponentType<GradientProps>;
