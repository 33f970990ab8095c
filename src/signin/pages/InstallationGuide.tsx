import { localFilePath } from '../../core/environment/localFilePath';
import { useTranslate } from '../../core/slots/i18nSlot';

/** How many steps it takes, and how many of them have a picture. */
const steps: Record<string, { count: number; pictures: number }> = {
  ios: { count: 3, pictures: 2 },
  android: { count: 2, pictures: 1 },
};

/** How to install an app that comes from no store. */
export function InstallationGuide({ platform }: { platform: string }) {
  const translate = useTranslate();
  const { count, pictures } = steps[platform] ?? { count: 0, pictures: 0 };
  const key = `download.${platform}.description`;
  return (
    <div className="download-wrapper description">
      <h2>{translate(`${key}.headline`)}</h2>
      <ol>
        {Array.from({ length: count }, (_, index) => index + 1).map((step) => (
          <li key={step}>
            <h3>{translate(`${key}.step${step}.headline`)}</h3>
            <p>{translate(`${key}.step${step}`, translate('app.title'))}</p>
            {step <= pictures && (
              <img src={localFilePath(`img/download_${platform}_${step}.svg`)} alt="" loading="lazy" />
            )}
          </li>
        ))}
      </ol>
    </div>
  );
}
