/*
 * Fixed sample values: a menu in two groups, whose items have an id, an icon name and a label, and
 * a picture whose address is a plain string. The menu is read-only, so its users can share it.
 */
import type { NavigationItemGroup } from '#base/app-environment';

export const MENU: readonly NavigationItemGroup[] = [
  {
    navigationItems: [
      { id: 'home', iconName: 'home', label: 'Home' },
      { id: 'pets', iconName: 'heart', label: 'Pets' },
      { id: 'practices', iconName: 'doctor', label: 'Practices' },
      { id: 'appointments', iconName: 'calendar', label: 'Appointments' },
      { id: 'tasks', iconName: 'tasks', label: 'Tasks' },
    ],
  },
  {
    navigationItems: [
      { id: 'magazine', iconName: 'magazine', label: 'Good to know' },
      { id: 'emergency', iconName: 'emergency', label: 'Emergency' },
    ],
  },
];

/** A picture as an address, in the place of the backend's renditions. */
export const PICTURE = { uri: 'example-picture' };
