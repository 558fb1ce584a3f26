/** Whether an address from outside may be opened; other protocols could run code in our name. */
export const hasHttpProtocol = (address: string): boolean => /^https?:\/\//i.test(address);

/** Whether the text is the address of a web site, with or without its protocol. */
export function isWebAddress(text: string): boolean {
  const address = hasHttpProtocol(text) ? text : `https://${text}`;
  if (/\s/.test(text) || !URL.canParse(address)) return false;
  const { hostname, username } = new URL(address);
  // The part before an "@" parses as a user name: "mailto:anna@example.org" is no web site.
  return !username && /\.[^.\d]{2,}\.?$/.test(hostname);
}
