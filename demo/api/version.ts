/*
 * Answers two version requests with fixed values: the check returns no content, the info lists 14
 * and 15 as active and none as deprecated.
 */
import type { VersionBackendService } from '#api/version';
import type { Operations } from './operations.ts';

export const version: Operations<VersionBackendService> = {
  availabilityCheck: {
    endpoint: 'POST /api/version/check',
    anonymous: true,
    versionOptional: true,
    answer: () => undefined,
  },
  versionInfo: {
    endpoint: 'POST /api/version/info',
    anonymous: true,
    versionOptional: true,
    answer: () => ({ activeVersions: [14, 15], deprecatedVersions: [] }),
  },
};
