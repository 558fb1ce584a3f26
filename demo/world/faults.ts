/** What goes wrong on purpose, or otherwise than usual. Set on the control page, or by a test. */
export interface Faults {
  /** How long each response takes, in milliseconds. */
  delay: number;
  /** The connection breaks off, as without a network. */
  noAnswer: boolean;
  /** The requests that fail: a path such as "/api/patient", or "/api/patient*" for all that begin so. */
  failingPath: string;
  /** 0 breaks off the connection. */
  failingStatus: number;
  /** So many changes are carried out, and only their answers are lost. Then the path works again. */
  lostAnswers: number;
  practiceOffline: boolean;
  /** A reservation has run out by the time that a registration refers to it. */
  reservationsExpire: boolean;
  cardDeclined: boolean;
  authenticationNeeded: boolean;
  /** A changed reminder plan has the doses that were recorded or due before, too. At home, their cards go. */
  plansKeepDoses: boolean;
  /** The same, and it also keeps its identifier and the date of its creation. */
  plansKeepIdentifiers: boolean;
}

export const NO_FAULTS: Readonly<Faults> = {
  delay: 0,
  noAnswer: false,
  failingPath: '',
  failingStatus: 500,
  lostAnswers: 0,
  practiceOffline: false,
  reservationsExpire: false,
  cardDeclined: false,
  authenticationNeeded: false,
  plansKeepDoses: false,
  plansKeepIdentifiers: false,
};

export const isFailing = ({ failingPath }: Faults, path: string): boolean =>
  failingPath.endsWith('*') ? path.startsWith(failingPath.slice(0, -1)) : path === failingPath;
