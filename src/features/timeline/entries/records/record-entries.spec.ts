/*
 * Checks the cards for weights and health records by editing the demo stream's records and showing
 * the same item again.
 */
import { startDemoStream } from '../../testing/demo-stream';

describe('entries of medical records', () => {
  it('mark a deleted weight, and show only the top title of a missing one', async () => {
    const { data, item, show } = await startDemoStream();
    const weighed = item('WeightNew');
    // Rules out that the note is there from the start, so that below it must come from the hidden
    // mark.
    expect(show(weighed).text()).not.toContain('since deleted');
    data.referencedWeights[weighed.weightId ?? ''].markedHidden = true;
    expect(show(weighed).text()).toMatch(/New weight ¦ [\d.]+\s\w+ ¦ .*, since deleted$/);
    // Without its record the weight has neither value nor date, so the text must end with the top
    // title.
    data.referencedWeights = {};
    expect(show(weighed).text()).toMatch(/New weight$/);
  });

  it('list the kinds of content that any record of a package has', async () => {
    const { data, item, show } = await startDemoStream();
    const sent = item('HealthRecordNew');
    const records = data.referencedHealthRecordPackages[sent.healthRecordPackageId ?? ''];
    // Covers the forms of having no content: an empty text, an empty array and null.
    const empty = {
      ...records.healthRecordModels[0],
      lastIndexCard: { report: '', servicesMedications: [] },
      examinations: [],
      documents: null,
      imagingDiagnostics: [],
      findingSheets: null,
      electrocardiograms: null,
    };
    const attached = [{ document: null }] as never;
    records.attachedMessage = null;
    // The record with the electrocardiogram stands first, yet documents are expected first: the
    // order is that of the kinds, not of the records.
    records.healthRecordModels = [
      { ...empty, electrocardiograms: attached },
      { ...empty, documents: attached },
    ];
    expect(show(sent).text()).toMatch(/health record ¦ Documents ¦ (ECG|Electro)[^¦]* ¦ P/);
  });
});
