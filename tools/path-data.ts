/** Shortens path data to two decimals, finer than any screen shows a picture of ours. */
export function roundPath(data: string): string {
  const tokens = data.match(/[a-z]|-?(\d+\.?\d*|\.\d+)(e-?\d+)?/gi) ?? [];
  return tokens
    .map((token) => (/^[a-z]/i.test(token) ? token : roundNumber(Number(token))))
    .join(' ')
    .replace(/ ?([a-z]) ?/gi, '$1')
    .replaceAll(' -', '-');
}

function roundNumber(value: number): string {
  const rounded = Math.round(value * 100) / 100 || 0;
  return String(rounded).replace(/^(-?)0\./, '$1.');
}
