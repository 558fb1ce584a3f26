import { TestBed } from '@angular/core/testing';
import { KuiImageComponent } from './image';

describe('kui-image', () => {
  async function show(inputs: Record<string, unknown>): Promise<HTMLImageElement> {
    const fixture = TestBed.createComponent(KuiImageComponent);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.nativeElement.style.width = '320px';
    fixture.autoDetectChanges();
    await fixture.whenStable();
    return fixture.nativeElement.querySelector('img');
  }

  it.each([
    [
      'avatar',
      '/pic',
      '/pic/original.jpeg',
      '/pic/64x64.jpeg 64w, /pic/128x128.jpeg 128w, /pic/256x256.jpeg 256w',
    ],
    ['logo', '/pic/', '/pic/original.jpeg', '/pic/192x64.jpeg 192w, /pic/384x128.jpeg 384w'],
    ['placeholder', '/pic', '/pic', '/pic'],
  ])('finds the sizes of a picture of the type %s', async (type, uri, src, srcset) => {
    const image = await show({ type, imageData: { uri } });
    expect(image.getAttribute('src')).toBe(src);
    expect(image.srcset).toBe(srcset);
    expect(image.sizes).toBe('320px');
  });

  it('shows the fallback in place of a picture without an address', async () => {
    const image = await show({ imageData: { uri: '' }, imageFallback: '/other.png' });
    expect(image.getAttribute('src')).toBe('/other.png');
    expect(image.hasAttribute('srcset')).toBe(false);
  });

  it('keeps the focal point in view, and the middle where none is given', async () => {
    const image = await show({ focalRatio: { x: 0.25, y: null } });
    expect(image.style.objectPosition).toBe('25% 50%');
  });
});
