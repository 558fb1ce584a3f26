/*
 * Reads and changes what belongs to one owner: profile, address, pictures, notification settings,
 * feature choices and the introductions already seen. Bodies are checked by a schema first, then
 * the answer writes them straight into the owner object, which the matching GET operations read.
 * Profile and settings are merged key by key, whereas the address is replaced as a whole.
 */
import { z } from 'zod';
import type {
  FeatureOverride,
  FeatureSettingsUpdateModel,
  NotificationSettings,
  UserBackendService,
} from '#api/user';
import { locate } from '../world/addresses.ts';
import { effectiveFeatures, featureSettingsOf } from '../world/features.ts';
import type { Operations } from './operations.ts';
import { cropPicture } from './images.ts';
import { address, userUpdate, viewPort } from './schemas.ts';

/**
 * An override left out becomes null, while a default further down has to be true or false.
 */
const override: z.ZodType<FeatureOverride> = z.strictObject({
  featureId: z.guid(),
  value: z.boolean().nullish().default(null),
  featureIsAvailable: z.boolean(),
});

const featureSettings: z.ZodType<FeatureSettingsUpdateModel> = z.strictObject({
  defaults: z.array(z.strictObject({ featureId: z.guid(), value: z.boolean() })),
  overridesPerVet: z.array(
    z.strictObject({ veterinarianId: z.guid(), overrides: z.array(override) }),
  ),
});

/**
 * The keys are checked by pattern: notificationsForInvoicesByEmail fits, the same name ending in
 * BySms is refused. Any subset may be sent.
 */
const notificationSettings: z.ZodType<Partial<NotificationSettings>> = z.record(
  z.templateLiteral(['notificationsFor', z.string(), 'By', z.enum(['Push', 'Email'])]),
  z.boolean(),
);

export const user: Operations<UserBackendService> = {
  retrieveUser: { endpoint: 'GET /api/user', answer: ({ owner }) => owner.profile },
  updateUser: {
    endpoint: 'PUT /api/user',
    body: userUpdate,
    answer({ owner, body }) {
      // Text fields that the client left out arrive as null and clear the old value; a missing
      // darkTheme has no key here and stays as it is.
      Object.assign(owner.profile, body);
    },
  },
  getAddress: { endpoint: 'GET /api/user/address', answer: ({ owner }) => owner.address },
  updateAddress: {
    endpoint: 'PUT /api/user/address',
    body: address,
    answer({ owner, body }) {
      owner.address = locate(body);
    },
  },
  updateAvatar: {
    endpoint: 'POST /api/user/avatar',
    body: viewPort,
    // The assignment is also the result, so the client receives the new picture in the answer.
    answer: (request) => (request.owner.profile.avatar = cropPicture(request)),
  },
  removeAvatar: {
    endpoint: 'DELETE /api/user/avatar',
    answer({ owner }) {
      owner.profile.avatar = null;
    },
  },
  updateBackground: {
    endpoint: 'POST /api/user/background',
    body: viewPort,
    answer: (request) => (request.owner.profile.background = cropPicture(request)),
  },
  removeBackground: {
    endpoint: 'DELETE /api/user/background',
    answer({ owner }) {
      owner.profile.background = null;
    },
  },
  getSettings: { endpoint: 'GET /api/user/settings', answer: ({ owner }) => owner.settings },
  updateSettings: {
    endpoint: 'PUT /api/user/settings',
    body: notificationSettings,
    answer({ owner, body }) {
      // Settings that the body does not name keep their value.
      Object.assign(owner.settings, body);
    },
  },
  getFeatures: {
    endpoint: 'GET /api/user/features',
    answer: ({ owner }) => featureSettingsOf(owner),
  },
  updateFeatures: {
    endpoint: 'PUT /api/user/features',
    body: featureSettings,
    answer({ owner, body }) {
      // Defaults are chosen without a practice, overrides with one; the third argument tells the
      // two apart.
      for (const { featureId, value } of body.defaults) owner.features.choose(featureId, value);
      for (const { veterinarianId, overrides } of body.overridesPerVet) {
        for (const { featureId, value } of overrides) {
          owner.features.choose(featureId, value, veterinarianId);
        }
      }
    },
  },
  getEffectiveFeatures: {
    endpoint: 'GET /api/user/features/effective',
    query: ['vId', 'fId'],
    answer({ owner, many }) {
      // Filters each practice's list down to the requested features. A practice with none of them
      // keeps its key, with an empty list.
      const wanted = many('fId');
      const features = Object.entries(effectiveFeatures(owner, many('vId')));
      return {
        featuresPerVet: Object.fromEntries(
          features.map(([id, ids]) => [id, ids.filter((one) => wanted.includes(one))]),
        ),
      };
    },
  },
  getFeatureScreenSetSeen: {
    endpoint: 'GET /api/user/feature-screen-set',
    query: ['clientId', 'platformId', 'appVersion'],
    answer({ owner, one }) {
      // Only the version last marked is kept per client and platform. If that is 3.1 and the
      // client asks about 3.2, hasSeenCurrentScreen is false and hasSeenAnyScreen is true.
      const seen = owner.introductions.get(one('clientId') + one('platformId'));
      return { hasSeenCurrentScreen: seen === one('appVersion'), hasSeenAnyScreen: !!seen };
    },
  },
  markFeatureScreenSetSeen: {
    endpoint: 'PUT /api/user/feature-screen-set',
    query: ['clientId', 'platformId', 'appVersion'],
    answer({ owner, one }) {
      // Must build the key just as the query above does. A newer version overwrites the older one.
      owner.introductions.set(one('clientId') + one('platformId'), one('appVersion'));
    },
  },
};
