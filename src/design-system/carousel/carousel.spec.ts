import { TestBed } from '@angular/core/testing';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiCarouselComponent } from './carousel';

describe('kui-carousel', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  function create(inputs: Record<string, unknown>) {
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(KuiCarouselComponent);
    const slides = ['a', 'b', 'c'].map((name) => ({ imageUrl: `data:,${name}` }));
    for (const [name, value] of Object.entries({ slides, ...inputs })) {
      fixture.componentRef.setInput(name, value);
    }
    fixture.detectChanges();
    const shown = () => {
      fixture.detectChanges();
      return fixture.nativeElement.querySelector('img:not(.hidden)').src.at(-1);
    };
    return { fixture, carousel: fixture.componentInstance, shown };
  }

  it('goes around in both directions', () => {
    const { carousel, shown } = create({});
    carousel.previousSlide();
    expect(shown()).toBe('c');
    carousel.nextSlide();
    expect(shown()).toBe('a');
  });

  it('moves on by itself, a full interval after the last step', () => {
    const { carousel, shown } = create({ loop: true });
    vi.advanceTimersByTime(3000);
    carousel.nextSlide();
    expect(shown()).toBe('b');
    vi.advanceTimersByTime(4999);
    expect(shown()).toBe('b');
    vi.advanceTimersByTime(1);
    expect(shown()).toBe('c');
  });

  it('shows a picture also when the list has become shorter', () => {
    const { carousel, fixture, shown } = create({});
    carousel.previousSlide();
    fixture.componentRef.setInput('slides', [{ imageUrl: 'data:,x' }]);
    expect(shown()).toBe('x');
  });
});
