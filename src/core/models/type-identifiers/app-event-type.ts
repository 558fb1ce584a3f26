/** Types of application events. They never leave the application. */
export const AppEventType = {
  PullToRefresh: 'b110ca4d-4809-4114-b8b5-304df2e6a264',
  Reload: '23f38306-621d-4d3d-a1a6-9269cda0e546',
  DataChanged: 'e7e7d43c-6f57-466a-ac04-f6892e03eeb4',
  PatientAddedOrRemoved: 'e2x7d43d-2g57-a66b-ecc4-fe892x02egb1',
  InvoiceStateChanged: 'ac073989-818d-4ab5-b23d-6507ebd3196a',
  TimelineReload: '5123d306-621d-4d3d-a1a6-f234ckc',
} as const;
/**
 * Takes the ids, not the names: `AppEventType.Reload` can be assigned to it, the text 'Reload'
 * cannot, and neither can an arbitrary string.
 */
export type AppEventType = (typeof AppEventType)[keyof typeof AppEventType];
