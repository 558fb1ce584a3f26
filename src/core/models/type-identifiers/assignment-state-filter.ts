/** The states in which a task is shown. */
export const AssignmentStateFilter = {
  Future: '30fd5ee0-22ee-4428-8823-f16095920d72',
  Due: 'f405fbe0-97f8-4e44-b0e3-4599d06f7955',
  Overdue: 'a58259ef-01b1-4cd9-9fa4-0815fb306fa7',
  Handled: '027b3ea0-3432-442a-a14f-6711cc6003d3',
  NotHandled: 'deedcd68-7d5c-4672-ab0b-a51152d26579',
} as const;
/**
 * One of the ids above, as a literal, so the compiler can check that a `switch` over it covers
 * each state.
 */
export type AssignmentStateFilter =
  (typeof AssignmentStateFilter)[keyof typeof AssignmentStateFilter];
