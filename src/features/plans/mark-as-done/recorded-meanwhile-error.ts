/** The answer is not stored: the task has been recorded since the owner last saw it, who has to see that first. */
export class RecordedMeanwhileError extends Error {}
