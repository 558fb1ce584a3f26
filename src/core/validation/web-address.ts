/** Whether an address from outside may be opened; other protocols could run code in our name. */
export const hasHttpProtocol = (address: string): boolean => /^https?:\/\//i.test(address);

/** Whether the text is the address of a web site, with or without its protocol. */
export function isWebAddress(text: string): boolean {
  if (/\s/.test(text)) return false;
  try {
    const { hostname, username } = new URL(hasHttpProtocol(text) ? text : `https://${text}`);
    // The part before an "@" parses as a user name: "mailto:anna@example.org" is no web site.
    return !username && /\.[^.\d]{2,}\.?$/.test(hostname);
  } catch {
    return false;
  }
}
