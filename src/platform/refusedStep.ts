/** Only browsers take a step by themselves before anybody can refuse it. */
export const refusedStepIsUndone = async (): Promise<void> => undefined;
