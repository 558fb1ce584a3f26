const SEPARATORS = /[/\\]+/g;
/**
 * Characters that Windows or Android reject, direction marks that could disguise the real extension, and soft hyphens,
 * for which browsers write "_".
 */
const REFUSED = /[<>:"|?*\p{Cc}\u00AD\u200E\u200F\u202A-\u202E\u2066-\u2069]/gu;
const DOTS = /\.{2,}/g;
const LEADING = /^[-. ]+/;
const TRAILING = /[. ]+$/;
/** Device names, which Windows reserves whatever the extension. */
const DEVICE = /^(con|prn|aux|nul|com[0-9¹²³]|lpt[0-9¹²³])(?=\.|$)/i;
const EXTENSION = /\.[^. ]{1,10}$/;
const MAXIMUM_BYTES = 255;

/** Makes a file name valid on every device; names contain text that owners and practices typed. */
export function safeFileName(name: string): string {
  const cleaned = name
    .replace(SEPARATORS, '-')
    .replace(REFUSED, '')
    .replace(DOTS, '.')
    .replace(TRAILING, '');
  const extension = EXTENSION.exec(cleaned)?.[0] ?? '';
  const stem = cleaned
    .slice(0, cleaned.length - extension.length)
    .replace(LEADING, '')
    .replace(DEVICE, '$1_');
  return (shorten(stem, MAXIMUM_BYTES - byteLength(extension)) || 'document') + extension;
}

const byteLength = (text: string) => new TextEncoder().encode(text).length;

function shorten(text: string, maximumBytes: number): string {
  const characters = [...text].slice(0, maximumBytes);
  while (byteLength(characters.join('')) > maximumBytes) characters.pop();
  return characters.join('');
}
