import { Component, computed, input } from '@angular/core';
import { KuiIconComponent } from '../icon/icon';
import { KuiTextComponent } from '../text/text';

const LINK = 'gap-1 rounded-sm hover:underline focus-visible:underline active:underline';
const BUTTON = [
  'mt-1 min-h-12 gap-2 rounded-full px-4 whitespace-nowrap transition-colors large-text:px-3',
  'text-brand dark:text-brand-dark bg-brand dark:bg-brand-dark',
  'hover:bg-brand-hover hover:dark:bg-brand-hover-dark',
  'active:bg-brand-active active:dark:bg-brand-active-dark',
].join(' ');

/** What stands beside a number: "24h/24", "24/7", "24 hours", "(8-18)", and all else in brackets with more than digits. */
const NOTE =
  /\([^)]*[^\d\s+./()\p{Pd}][^)]*\)|\(\d\d?\s?\p{Pd}\s?\d\d?\)(?!\s*[1-9])|\b(?:24|7)\s?\p{L}*\.?\s?\/\s?(?:24|7)\b|\b24[\s-]?(?:h|std|stunden|uur|timer)/giu;
/** It never stands within a number. */
const BETWEEN_NUMBERS = /[\p{L}\p{Sc}\n,;:|&#•]+|(?=\+)/u;
/** What begins there belongs to the number, or is another one. Pairs of digits between slashes stay together. */
const BETWEEN_GROUPS = /(?=[(\p{Pd}/])(?!(?<=\/\d\d)\/\d\d(?!\d))/u;
/** More digits than a country code and an area code have together. */
const COMPLETE = /^(?:(?:\+|00)\d{8}|0?[1-9]\d{5})/;
/** Another line, as in "01-2345678/9": one or two digits after a slash, or any after a slash behind a long number. */
const ANOTHER_LINE = /^[^/]*\/\s*\d\d?\s*$|^(?:(?:\+|00)\d{10}|0[1-9]\d{7}|[1-9]\d{6})\d*\//;
/** Not longer than numbers get. */
const POSSIBLE = /^(?:(?:\+|00)\d{1,13}|0\d{1,11}|[1-9]\d{0,10})$/;
/** Another number with its area code. In "01-23-45-67-06 / 07-12-…" that is 07, not 06. */
const ANOTHER = /^\D*0[1-9](?!\s*[/(\p{Pd}]\s*0)(?:\D*\d){5}/u;

/**
 * The address that dials a number as practices type it: with notes, an extension or further numbers. It dials the
 * first one that is complete. Short numbers such as 112 count only where there is no other.
 */
export function dialAddress(phoneNumber: string): string {
  const numbers = [phoneNumber.replace(NOTE, ','), phoneNumber].flatMap((text) =>
    text.split(BETWEEN_NUMBERS).map(firstNumber),
  );
  const number =
    numbers.find((one) => COMPLETE.test(one)) ?? numbers.find((one) => one.length > 2) ?? '';
  return `tel:${number}`;
}

/**
 * A 0 after the country code, as in "+49 (0)30", is left out: it is only for calls within the country. In Italy, San
 * Marino and Norway it is part of the number.
 */
function firstNumber(text: string): string {
  const groups = text
    .replace(/^(\D*(?:\+|00)\s*(?!39|378|47\s*0)\d{1,3}\D+)0/, '$1')
    .split(BETWEEN_GROUPS);
  let number = '';
  for (const [index, group] of groups.entries()) {
    const longer = number + group.replace(/[^0-9+]/g, '');
    // After a number without an area code, the next one has none either.
    const isAnother = /^[+0]/.test(number) && ANOTHER.test(groups.slice(index).join(''));
    const isOver = isAnother || ANOTHER_LINE.test(number + group) || !POSSIBLE.test(longer);
    if (COMPLETE.test(number) && isOver) break;
    number = longer;
  }
  return number;
}

/** A number that can be called. */
@Component({
  selector: 'kui-phone-number',
  imports: [KuiIconComponent, KuiTextComponent],
  template: `
    <a
      class="inline-flex items-center"
      [class]="isButton() ? BUTTON : LINK"
      [href]="address()"
      [style.--text-lg]="buttonTextSize()"
      [attr.aria-label]="subject() ? phoneNumber() + ', ' + subject() : null"
    >
      <kui-icon iconName="phone" />
      <kui-text
        [fontStyle]="isButton() ? 'text_lg_strong' : size() === 'sm' ? 'text_sm' : 'text_base'"
        >{{ phoneNumber() }}</kui-text
      >
    </a>
  `,
  host: {
    class:
      'inline-flex text-secondary active:text-primary dark:text-secondary-dark active:dark:text-primary-dark',
  },
})
export class KuiPhoneNumberComponent {
  readonly phoneNumber = input('');
  /** Whose number it is. On the screen it stands beside it. */
  readonly subject = input<string | null>();
  readonly size = input<'sm' | 'base'>('base');
  /** For emergencies: easy to find and to hit. */
  readonly isButton = input(false);

  protected readonly LINK = LINK;
  protected readonly BUTTON = BUTTON;

  /** The number fills at most the width of the container: in an emergency, a broken one is read wrongly. */
  protected readonly buttonTextSize = computed(
    () => `min(1.25rem, (100cqw - 59px) / ${0.56 * this.phoneNumber().length})`,
  );
  protected readonly address = computed(() => dialAddress(this.phoneNumber()));
}
