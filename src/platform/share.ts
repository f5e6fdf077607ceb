import { Share } from 'react-native';

/** Opens the system's share sheet. Rejects when there is none. */
export async function shareText(message: string): Promise<void> {
  await Share.share({ message });
}
