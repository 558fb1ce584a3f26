const SEPARATORS = /[/\\]+/g;
/** What Windows or Android refuse, and marks that write a name backwards to hide its real ending. */
const REFUSED = /[<>:"|?*\p{Cc}\u200E\u200F\u202A-\u202E\u2066-\u2069]/gu;
const DOTS = /\.{2,}/g;
const LEADING = /^[-. ]+/;
const TRAILING = /[. ]+$/;
/** Names of devices, which Windows keeps for itself whatever ending follows. */
const DEVICE = /^(con|prn|aux|nul|com[0-9¹²³]|lpt[0-9¹²³])(?=\.|$)/i;
const ENDING = /\.[^. ]{1,10}$/;
const MAXIMUM_BYTES = 255;

/** The name as a file can bear it on every device. Names hold what owners and practices typed. */
export function safeFileName(name: string): string {
  const cleaned = name
    .replace(SEPARATORS, '-')
    .replace(REFUSED, '')
    .replace(DOTS, '.')
    .replace(TRAILING, '');
  const ending = ENDING.exec(cleaned)?.[0] ?? '';
  const stem = cleaned
    .slice(0, cleaned.length - ending.length)
    .replace(LEADING, '')
    .replace(DEVICE, '$1_');
  return (shorten(stem, MAXIMUM_BYTES - byteLength(ending)) || 'document') + ending;
}

const byteLength = (text: string) => new TextEncoder().encode(text).length;

function shorten(text: string, maximumBytes: number): string {
  const characters = [...text].slice(0, maximumBytes);
  while (byteLength(characters.join('')) > maximumBytes) characters.pop();
  return characters.join('');
}
