/** The dunning level of an unpaid invoice. */
export const DunningState = {
  None: '9427a278-9f56-44f6-9bd1-fb614e6d107d',
  Level1: 'd4c279ae-c47f-4093-a06d-306146903a85',
  Level2: 'd0a1276a-f15f-43cb-b7ec-bd252e81b7fa',
  Level3: '17dd26a7-2910-4001-bbcd-a1f570b5d3ac',
  DeferredPayment: 'fd269034-46d0-46d9-be96-a0f5c41601b4',
} as const;
/**
 * The ids do not sort by level: `Level1` begins with 'd4', `Level2` with 'd0'. Compare them for
 * equality only.
 */
export type DunningState = (typeof DunningState)[keyof typeof DunningState];
