/** Whether the text is the address of a web site, with or without its protocol. */
export function isWebAddress(text: string): boolean {
  const address = /^https?:\/\//i.test(text) ? text : `https://${text}`;
  if (/\s/.test(text) || !URL.canParse(address)) return false;
  const { hostname, username } = new URL(address);
  // What stands before an "@" is a login: "mailto:anna@example.org" is no web site.
  return !username && /\.[^.\d]{2,}\.?$/.test(hostname);
}
