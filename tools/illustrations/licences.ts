import { readFileSync } from 'node:fs';

const SETS = ['fluent-emoji-flat', 'iconoir'];

/** The notices that the licences of the drawings and of the font ask to pass on with them. */
export function licences(): string {
  const authors = SETS.map((set) => {
    const info = JSON.parse(readFileSync(`node_modules/@iconify-json/${set}/info.json`, 'utf8'));
    if (info.license.spdx !== 'MIT') throw new Error(`${set} has changed its licence`);
    return `${info.name}: Copyright (c) ${info.author.name}, ${info.author.url}`;
  });
  const font = readFileSync('node_modules/@fontsource-variable/rubik/LICENSE', 'utf8');
  return `Icons and illustrations contain drawings of\n\n${authors.join('\n')}\n\n${MIT}
Texts are set in the font Rubik\n\n${font}`;
}

const MIT = `Permission is hereby granted, free of charge, to any person obtaining a copy of this software and
associated documentation files (the "Software"), to deal in the Software without restriction,
including without limitation the rights to use, copy, modify, merge, publish, distribute,
sublicense, and/or sell copies of the Software, and to permit persons to whom the Software is
furnished to do so, subject to the following conditions:

The above copyright notice and this permission notice shall be included in all copies or substantial
portions of the Software.

THE SOFTWARE IS PROVIDED "AS IS", WITHOUT WARRANTY OF ANY KIND, EXPRESS OR IMPLIED, INCLUDING BUT
NOT LIMITED TO THE WARRANTIES OF MERCHANTABILITY, FITNESS FOR A PARTICULAR PURPOSE AND
NONINFRINGEMENT. IN NO EVENT SHALL THE AUTHORS OR COPYRIGHT HOLDERS BE LIABLE FOR ANY CLAIM, DAMAGES
OR OTHER LIABILITY, WHETHER IN AN ACTION OF CONTRACT, TORT OR OTHERWISE, ARISING FROM, OUT OF OR IN
CONNECTION WITH THE SOFTWARE OR THE USE OR OTHER DEALINGS IN THE SOFTWARE.
`;
