import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigationState } from '@react-navigation/native';
import { useGameStore } from '../store/game.store';
import { shellChromePadding } from '../theme/browserChrome';
import { useBrowserChromeInsets } from '../theme/useBrowserChromeInsets';
