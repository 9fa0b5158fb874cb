import { bootstrapApplication } from '@angular/platform-browser';
import { environment } from '@env';
import { AppComponent } from '@app/app.component';
import { appConfig } from '@app/app.config';
import { keepTranslatedTexts } from '@app/shell/translated-texts';

if (environment.env.browserMode) keepTranslatedTexts();
void bootstrapApplication(AppComponent, appConfig);
