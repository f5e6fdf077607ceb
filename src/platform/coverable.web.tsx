import type { CoverableProps } from './coverable';

export const Coverable = ({ isCovered, children }: CoverableProps) => (
  <div inert={isCovered} style={{ display: 'flex', flexDirection: 'column', flex: 1, minHeight: 0 }}>
    {children}
  </div>
);
