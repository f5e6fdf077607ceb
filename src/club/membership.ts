/**
 * All that only members see comes as one script. What several scripts share would end in the one that everybody
 * loads, and while the membership is closed nobody needs any of it.
 */
export { VipClubCard } from './vip/VipClubCard';
export { PerformanceScreen } from './performance/PerformanceScreen';
export { VipScreen } from './vip/VipScreen';
