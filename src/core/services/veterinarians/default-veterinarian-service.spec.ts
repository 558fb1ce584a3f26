/*
 * Checks which requests the veterinarian service sends, and when it sends none, against a fake
 * HTTP backend. Where a request is expected, the test starts the call, answers what is pending and
 * only then awaits the result.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { VeterinarianService } from '../../contracts/veterinarian-service';
import { provideDemoSession, provideFakeBackend } from '../../testing/demo-session';
import { DefaultVeterinarianService } from './default-veterinarian-service';

describe('DefaultVeterinarianService', () => {
  const service = () => TestBed.inject(VeterinarianService);
  const backend = () => TestBed.inject(HttpTestingController);

  beforeEach(() =>
    TestBed.configureTestingModule({
      providers: [
        provideDemoSession(),
        provideFakeBackend(),
        { provide: VeterinarianService, useClass: DefaultVeterinarianService },
      ],
    }),
  );

  it('asks once for each practice that the items name', async () => {
    // The items are the ids themselves, hence the identity function; `a` occurs twice but may be
    // asked for only once.
    const map = service().getVeterinariansMap(['a', 'b', 'a'], (id) => id);
    const sent = backend().expectOne(() => true);
    expect(sent.request.params.getAll('vetIds')).toEqual(['a', 'b']);
    sent.flush([{ id: 'a' }]);
    // The answer lacks `b`, so the map must have no entry for it.
    expect([...(await map)]).toEqual([['a', { id: 'a' }]]);
  });

  it('asks for nothing when nothing is named', async () => {
    // Nothing is flushed in this test, so a call that waited for an answer would never get past
    // its `await`.
    expect(await service().getVeterinariansById([])).toEqual([]);
    expect(await service().getVeterinariansMap([], String)).toEqual(new Map());
    backend().expectNone(() => true);
  });

  it('finds the practice behind a link without a session', async () => {
    const practice = service().getVeterinarianAsAnonymous('123');
    const sent = backend().expectOne(() => true);
    expect(sent.request.params.toString()).toBe('Id=123');
    expect(sent.request.headers.has('Authorization')).toBe(false);
    sent.flush({ id: 'a' });
    expect(await practice).toEqual({ id: 'a' });
  });
});
