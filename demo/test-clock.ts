import { inject } from 'vitest';
import { moveClock } from '../e2e/support/clock.ts';

// The page of a unit test must agree with the demo backend on "today".
moveClock(inject('clockMovedBy'));
