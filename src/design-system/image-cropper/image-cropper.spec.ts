import { TestBed } from '@angular/core/testing';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { type CropResult, ImageAspectRatio, KuiImageCropperComponent } from './image-cropper';

function picture(width: number, height: number): string {
  return Object.assign(document.createElement('canvas'), { width, height }).toDataURL();
}

it('reports the first crop, and measures again when it was hidden meanwhile', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(KuiImageCropperComponent);
  const host: HTMLElement = fixture.nativeElement;
  host.style.width = '410px';
  fixture.componentRef.setInput('imageUrl', picture(800, 400));
  fixture.componentRef.setInput('cropperAspectRatio', ImageAspectRatio['1/1']);
  const crops: CropResult[] = [];
  fixture.componentInstance.cropped.subscribe((crop) => crops.push(crop));
  fixture.autoDetectChanges();

  await expect.poll(() => crops).toHaveLength(1);
  expect(crops[0]).toMatchObject({
    width: 400,
    height: 400,
    imagePosition: { x1: 200, y1: 0, x2: 600, y2: 400 },
  });

  const frame = () => host.querySelector<HTMLElement>('.ngx-ic-cropper')?.offsetWidth;
  expect(frame()).toBe(200);
  host.style.display = 'none';
  await expect.poll(() => host.querySelector('.ngx-ic-hidden')).not.toBeNull();
  host.style.width = '210px';
  window.dispatchEvent(new Event('resize'));
  host.style.display = '';
  await expect.poll(frame).toBe(100);
});
