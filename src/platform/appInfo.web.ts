export const embeddedGitCommit: string = process.env.EXPO_PUBLIC_GIT_COMMIT || 'unknown';

export const appVersion = (): string | null => null;

export const appBuildNumber = (): string | null => null;

export const deviceModel = (): string | null => null;

export const osVersion = (): number => 0;
