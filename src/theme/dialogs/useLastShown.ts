import { useState } from 'react';

/** What a dialog is about, and was: it stays readable while the dialog fades out. */
export function useLastShown<Subject extends object>(subject: Subject | null): Subject | null {
  const [last, setLast] = useState(subject);
  if (subject && subject !== last) setLast(subject);
  return subject ?? last;
}
