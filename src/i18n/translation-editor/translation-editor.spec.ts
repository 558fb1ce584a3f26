import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { CONFIG } from '#base/app-environment';
import { LoggingService } from '#base/logging-service';
import { I18nModule } from '../i18n-module';
import { TranslateService } from '../translate-service';
import { ResourceToken } from '../translation-tables';

const EDITOR = 'https://editor.example';
const KEY = 'kalmio.test.greeting';

describe('the bridge to the translation editor', () => {
  const editorWindow = document.createElement('iframe');
  let posted: ReturnType<typeof vi.spyOn>;

  beforeEach(() => {
    document.body.append(editorWindow);
    posted = vi.spyOn(editorWindow.contentWindow as Window, 'postMessage').mockReturnValue();
    vi.stubGlobal('opener', editorWindow.contentWindow);
  });

  afterEach(() => {
    vi.unstubAllGlobals();
    editorWindow.remove();
  });

  function openApplication(config: { editing: boolean; origin?: string }): TranslateService {
    const embedded = () => Promise.resolve({ [KEY]: 'embedded' });
    TestBed.configureTestingModule({
      imports: [I18nModule.forRoot()],
      providers: [
        {
          provide: CONFIG,
          useValue: {
            IS_CMS_Environment: config.editing,
            TRANSLATION_EDITOR_ORIGIN: config.origin,
          },
        },
        { provide: LoggingService, useValue: {} },
        { provide: ResourceToken, useValue: { RESOURCES_DE_DE: embedded } },
      ],
    });
    return TestBed.inject(TranslateService);
  }

  function receive(type: string, payload: unknown, from: Partial<MessageEventInit> = {}): void {
    const data = { type, data: { [type]: payload }, messageSource: 'I18N_TRANSLATION_EDITOR' };
    const source = editorWindow.contentWindow;
    window.dispatchEvent(new MessageEvent('message', { data, origin: EDITOR, source, ...from }));
  }

  const answer = (text: string, about: { tag?: string; culture?: string } = {}) => ({
    tag: 'kalmio',
    culture: 'de-DE',
    translations: { [KEY]: text },
    ...about,
  });

  it('takes the texts and every later change from the editor', async () => {
    const store = openApplication({ editing: true, origin: EDITOR });
    await firstValueFrom(store.loadTag('kalmio', 'de-DE'));
    receive('ProvidingResourceTagData', answer('another tag', { tag: 'other' }));
    receive('ProvidingResourceTagData', answer('another culture', { culture: 'fr-FR' }));
    // An editor answers for the culture that is being edited only; the others must not wait for it.
    expect(store.translateWithCulture(KEY, 'de-DE')).toBe('embedded');
    receive('ProvidingResourceTagData', answer('from the editor'));
    expect(store.translateWithCulture(KEY, 'de-DE')).toBe('from the editor');

    receive('ResourceKeyValueChange', { culture: 'de-DE', resourceKey: KEY, value: 'changed' });
    expect(store.translateWithCulture(KEY, 'de-DE')).toBe('changed');
    expect(posted.mock.calls).toEqual([
      [{ type: 'ApplicationDidLoad', messageSource: 'I18N_TRANSLATION_EDITOR' }, EDITOR],
      [
        {
          type: 'GetResourceTagData',
          data: { GetResourceTagData: { tag: 'kalmio', culture: 'de-DE' } },
          messageSource: 'I18N_TRANSLATION_EDITOR',
        },
        EDITOR,
      ],
    ]);
  });

  it.each([
    { from: 'another origin', event: { origin: 'https://elsewhere.example' } },
    { from: 'another window', event: { source: window } },
    { from: 'the editor without the mark', event: { data: { type: 'ResourceKeyValueChange' } } },
    { from: 'the editor without data', event: { data: null } },
  ])('ignores a message from $from', async ({ event }) => {
    const store = openApplication({ editing: true, origin: EDITOR });
    await firstValueFrom(store.loadTag('kalmio', 'de-DE'));
    receive('ProvidingResourceTagData', answer('genuine'));

    const change = { culture: 'de-DE', resourceKey: KEY, value: 'forged' };
    receive('ResourceKeyValueChange', change, event);

    expect(store.translateWithCulture(KEY, 'de-DE')).toBe('genuine');
  });

  it.each([
    { when: 'nobody edits', editing: false, origin: EDITOR, announced: 1 },
    { when: 'no editor is configured', editing: true, origin: undefined, announced: 0 },
  ])('shows the embedded texts when $when', async ({ editing, origin, announced }) => {
    const store = openApplication({ editing, origin });
    await firstValueFrom(store.loadTag('kalmio', 'de-DE'));
    receive('ResourceKeyValueChange', { culture: 'de-DE', resourceKey: KEY, value: 'changed' });

    expect(store.translateWithCulture(KEY, 'de-DE')).toBe('embedded');
    expect(posted).toHaveBeenCalledTimes(announced);
  });
});
