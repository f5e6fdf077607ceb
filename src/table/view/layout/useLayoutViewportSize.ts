import { useWindowDimensions } from 'react-native';

export function useLayoutViewportSize(): { width: number; height: number } {
  const { width, height } = useWindowDimensions();
  return { width, height };
}
