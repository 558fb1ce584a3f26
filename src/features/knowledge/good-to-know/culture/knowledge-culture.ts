import { computed, inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { KnowledgeDbService } from '#core/contracts/knowledge-db-service';

/** The language of the articles. Null until the knowledge base's settings have arrived. */
export function knowledgeCulture(): Signal<string | null> {
  const service = inject(KnowledgeDbService);
  const culture = toSignal(service.onCultureChanged$, {
    initialValue: service.selectedKnowledgeDbCulture,
  });
  return computed(() => culture() || null);
}
