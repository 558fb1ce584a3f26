/** Below `dashboard/user-dashboard`. */
export class TimelineRoutePaths {
  static readonly TimelineDetail = 'timeline-detail';
  static readonly TimelineDetailId = 'timelineDetailId';
  static readonly TimelineDetailGroupId = 'timelineDetailGroupId';
}
