/*
 * Checks the generated sprite against `IconName` and measures its drawings in the browser. Both
 * tests render the component anew and read the resulting SVG.
 */
import { TestBed } from '@angular/core/testing';
import { IconName } from '#base/icon-name';
import { SpriteComponent } from './sprite';

describe('SpriteComponent', () => {
  function render(): SVGSVGElement {
    const fixture = TestBed.createComponent(SpriteComponent);
    fixture.detectChanges();
    return fixture.nativeElement.querySelector('svg');
  }

  it('holds one drawing for each icon name and no other', () => {
    const symbols = [...render().querySelectorAll<SVGSymbolElement>('symbol')];

    // Compares the order as well, so the symbols must follow the order of the enum's values.
    expect(symbols.map(({ id }) => id)).toEqual(Object.values(IconName));
    for (const symbol of symbols) {
      const shapes = [...symbol.children] as SVGGraphicsElement[];
      expect(shapes.length, symbol.id).toBeGreaterThan(0);
      expect(shapes.every((shape) => !shape.hasAttribute('stroke'))).toBe(true);
    }
  });

  it('draws every icon within its square and takes no room itself', () => {
    const sprite = render();
    expect(sprite.getBoundingClientRect()).toMatchObject({ width: 0, height: 0 });
    expect(getComputedStyle(sprite).position).toBe('absolute');

    for (const { id, innerHTML } of sprite.querySelectorAll('symbol')) {
      // A `symbol` is not rendered by itself and has no box to measure, so its content is copied
      // into a group of an SVG attached to the page.
      const canvas = document.createElementNS('http://www.w3.org/2000/svg', 'svg');
      canvas.innerHTML = `<g>${innerHTML}</g>`;
      document.body.append(canvas);
      const { x, y, width, height } = (canvas.firstChild as SVGGElement).getBBox();
      canvas.remove();
      // The box leaves out stroke width. A shape from 1 to 23 on both axes passes; one that starts
      // at 0.5 on either axis fails.
      expect(Math.min(x, y), id).toBeGreaterThanOrEqual(0.75);
      expect(Math.max(x + width, y + height), id).toBeLessThanOrEqual(23.25);
      // One long side is enough, so a flat line passes but a tiny dot does not.
      expect(Math.max(width, height), id).toBeGreaterThan(5);
    }
  });
});
