/** Browsers show nothing at a later time by themselves. */
export const scheduleLocalNotification = async (_notification: object): Promise<void> => undefined;

export const cancelLocalNotification = async (_id: string): Promise<void> => undefined;
