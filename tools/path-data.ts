/** Path data with at most two decimals, finer than any screen shows a picture of ours. */
export function roundPath(data: string): string {
  return data.replace(
    /([a-z])([^a-z]*)/gi,
    (_, command: string, numbers: string) =>
      command + coordinates((numbers.match(/-?(\d+\.?\d*|\.\d+)/g) ?? []).map(Number)),
  );
}

export function coordinates(values: number[]): string {
  return values
    .map((value) => String(Math.round(value * 100) / 100 || 0).replace(/^(-?)0\./, '$1.'))
    .join(' ')
    .replaceAll(' -', '-');
}
