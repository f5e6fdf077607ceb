/**
 * All that only members see comes as one script. What several scripts share would end in the one that everybody
 * loads, and while the membership is closed nobody needs any of it.
 */
export { VipClubCard } from './parts/VipClubCard';
export { PerformanceScreen } from './PerformanceScreen';
export { VipScreen } from './VipScreen';
