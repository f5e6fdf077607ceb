import { moderateScale } from './scale';

export const colors = {
  bg: '#0a1f0a',
  bgCard: '#0f2e0f',
  bgOverlay: '#071507',
  bgTable: '#1a5c1a',
  bgTableBorder: '#0d3d0d',
  primary: '#1CBB3D',
  primaryDark: '#16a34a',
  primaryLight: '#BEF311',
  gold: '#facc15',
  goldDark: '#ca8a04',
  textPrimary: '#ffffff',
  textSecondary: '#e5e7eb',
  textMuted: '#cbd5e1',
  textOnPrimary: '#000000',
  border: 'rgba(28,187,61,0.2)',
  borderStrong: 'rgba(28,187,61,0.5)',
  success: '#1CBB3D',
  error: '#f87171',
  warning: '#fbbf24',
  info: '#60a5fa',
  tileBg: '#ffffff',
  tileBorder: '#d1d5db',
  tilePip: '#111827',
  tileShadow: 'rgba(0,0,0,0.5)',
  overlay20: 'rgba(0,0,0,0.2)',
  overlay50: 'rgba(0,0,0,0.5)',
  overlay80: 'rgba(0,0,0,0.8)',
  tabBarBg: '#071507',
  tabBarActive: '#1CBB3D',
  tabBarInactive: '#4b7a4b',
} as const;

/** The lobby and all that stands around the screens. */
export const dark = {
  bg: '#0A0E10',
  bgElev: '#0E1416',
  card: '#131A1C',
  cardHi: '#182023',
  panel: '#101718',
  border: 'rgba(255,255,255,0.08)',
  borderHi: 'rgba(255,255,255,0.16)',
  divider: 'rgba(255,255,255,0.07)',
  text: '#FFFFFF',
  /** Second to it. */
  textSecond: '#C9D6CE',
  /** Choices that are not taken, running text. */
  textQuiet: '#DCE6DD',
  textMid: 'rgba(255,255,255,0.90)',
  textLow: 'rgba(255,255,255,0.82)',
  gold: '#F5B301',
  green: '#16A34A',
  greenBright: '#22C55E',
  greenInk: '#04140A',
} as const;

/** What is played, chosen or paid for is ivory. Nothing else is. */
export const ivory = {
  face: ['#FFFBF0', '#F3E9D0', '#E9DCBC'],
  chosen: ['#FFFBF0', '#EFE3C6'],
  edge: '#8F7B4C',
  ink: '#13211A',
  label: '#5B5443',
  prize: '#0B6634',
  groove: '#C4B283',
  link: '#F7EFDB',
} as const;

export const fonts = {
  regular: 'System',
  medium: 'System',
  bold: 'System',
  sizes: {
    xs: moderateScale(11),
    sm: moderateScale(13),
    md: moderateScale(15),
    lg: moderateScale(17),
    xl: moderateScale(20),
    xxl: moderateScale(24),
    xxxl: moderateScale(32),
    display: moderateScale(40),
  },
} as const;

export const spacing = {
  xs: moderateScale(4),
  sm: moderateScale(8),
  md: moderateScale(12),
  lg: moderateScale(16),
  xl: moderateScale(24),
  xxl: moderateScale(32),
  xxxl: moderateScale(48),
} as const;

export const radius = { sm: 6, md: 10, lg: 16, xl: 24, full: 9999 } as const;

export const shadows = {
  card: {
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 4 },
    shadowOpacity: 0.4,
    shadowRadius: 8,
    elevation: 8,
  },
  tile: {
    shadowColor: '#000',
    shadowOffset: { width: 2, height: 3 },
    shadowOpacity: 0.5,
    shadowRadius: 4,
    elevation: 5,
  },
} as const;

/** As `shadows.tile`, for a ground that others lie on: phones draw what has an elevation above them. */
export const groundShadow = '2px 3px 4px rgba(0,0,0,0.5)';

/** Merged into the full-screen background; the phone needs nothing there. */
export const backgroundCoverFix = null;
