import { useState } from 'react';

/** What a dialog is about, also while it closes. Null until there has been something. */
export function useLastShown<Subject extends object>(subject: Subject | null): Subject | null {
  const [last, setLast] = useState(subject);
  if (subject && subject !== last) setLast(subject);
  return subject ?? last;
}
