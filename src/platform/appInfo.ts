import * as Application from 'expo-application';
import Constants from 'expo-constants';
import * as Device from 'expo-device';
import { Platform } from 'react-native';

const extra = Constants.expoConfig?.extra as { embeddedGitCommit?: string } | undefined;

export const embeddedGitCommit: string = extra?.embeddedGitCommit || 'unknown';

export const appVersion = (): string | null => Application.nativeApplicationVersion;

export const appBuildNumber = (): string | null => Application.nativeBuildVersion;

export const deviceModel = (): string | null => Device.modelName;

/** The API level on Android. */
export const osVersion = (): number => Number(Platform.Version);
