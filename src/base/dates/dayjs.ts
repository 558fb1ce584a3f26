import dayjs from 'dayjs/esm';
import customParseFormat from 'dayjs/esm/plugin/customParseFormat';
import localizedFormat from 'dayjs/esm/plugin/localizedFormat';
import utc from 'dayjs/esm/plugin/utc';

dayjs.extend(utc);
dayjs.extend(localizedFormat);
dayjs.extend(customParseFormat);

/** The date library with the plugins that the application relies on. Import it only from here. */
export default dayjs;
export type { Dayjs, ManipulateType, OpUnitType, UnitType } from 'dayjs/esm';
