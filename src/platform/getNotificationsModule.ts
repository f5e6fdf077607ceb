import { isRunningInExpoGo } from 'expo';

/** The development host app has no such module: there nothing is ever heard, and nothing shown. */
export const getNotificationsModule = () =>
  isRunningInExpoGo() ? null : (require('expo-notifications') as typeof import('expo-notifications'));
