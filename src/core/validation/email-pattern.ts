const ATOM = "[a-z0-9!#$%&'*+/=?^_`{|}~-]+";
const ESCAPED = String.raw`\\[\x01-\x09\x0b\x0c\x0e-\x7f]`;
const QUOTED_TEXT = String.raw`"(?:[\x01-\x08\x0b\x0c\x0e-\x1f\x21\x23-\x5b\x5d-\x7f]|${ESCAPED})*"`;

const LABEL = '[a-z0-9](?:[a-z0-9-]*[a-z0-9])?';
const BYTE = '(?:25[0-5]|2[0-4][0-9]|1[0-9][0-9]|[1-9]?[0-9])';
// A tab or a blank needs a backslash before it. This keeps the pattern unambiguous, which avoids catastrophic
// backtracking.
const LITERAL_TEXT = String.raw`(?:[\x01-\x08\x0b\x0c\x0e-\x1f\x21-\x7f]|(?<=\\)[\x09\x20])+`;
const ADDRESS_LITERAL = String.raw`\[(?:${BYTE}\.){3}(?:${BYTE}|[a-z0-9-]*[a-z0-9]:${LITERAL_TEXT})\]`;

/** An e-mail address in lower case, as RFC 5322 allows it. */
export const EMAIL_PATTERN = String.raw`^(?:${ATOM}(?:\.${ATOM})*|${QUOTED_TEXT})@(?:(?:${LABEL}\.)+${LABEL}|${ADDRESS_LITERAL})$`;
