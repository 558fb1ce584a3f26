import { Filesystem } from '@capacitor/filesystem';
import { Share } from '@capacitor/share';
import { NativeShareService } from './native-share-service';

vi.mock('@capacitor/filesystem', () => ({
  Directory: { Cache: 'CACHE' },
  Filesystem: {
    writeFile: vi.fn(async () => ({ uri: '' })),
    getUri: vi.fn(async ({ path }) => ({ uri: `file:///cache/${path}` })),
  },
}));
vi.mock('@capacitor/share', () => ({ Share: { share: vi.fn() } }));

describe('share', () => {
  const share = (fileName: string) =>
    new NativeShareService().share(fileName, new Blob(['Hi'], { type: 'text/plain' }));

  it('hands the share sheet a file whose name cannot leave the cache', async () => {
    vi.mocked(Share.share).mockResolvedValue({});
    await share('../Befund.txt');
    expect(Filesystem.writeFile).toHaveBeenCalledWith({
      path: 'Befund.txt',
      directory: 'CACHE',
      data: 'data:text/plain;base64,SGk=',
    });
    expect(Share.share).toHaveBeenCalledWith({
      title: 'Befund.txt',
      text: 'Befund.txt',
      url: 'file:///cache/Befund.txt',
    });
  });

  it('fails with the share sheet, but not when the owner closes it', async () => {
    vi.mocked(Share.share).mockRejectedValueOnce(new Error('Share canceled'));
    await expect(share('a.txt')).resolves.toBeUndefined();
    vi.mocked(Share.share).mockRejectedValueOnce(new Error('Unsupported url'));
    await expect(share('a.txt')).rejects.toThrow('Unsupported url');
  });
});
